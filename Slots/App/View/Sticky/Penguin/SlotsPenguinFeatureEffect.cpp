#include "Slots/App/View/Sticky/Penguin/SlotsPenguinFeatureEffect.h"

#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Sticky/Penguin/SlotsPenguinGameView.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

const bool registered = FeatureEffects::all().add<SlotsPenguinFeatureEffect>("SlotsPenguinFeatureEffect");

constexpr double WAVES_DELAY_SECONDS = 6;  // from the start of the dive

}  // namespace

SlotsPenguinGameView& SlotsPenguinFeatureEffect::penguinView() const {
    return viewAs<SlotsPenguinGameView>(delegate);
}

std::vector<SlotsBaseFeatureEffect::Change> SlotsPenguinFeatureEffect::getChangeList() const {
    return {{delegate.tableBg, "Slots_background1"}};
}

void SlotsPenguinFeatureEffect::showFeatureBackGround(bool isShow) {
    if (!checkCanChangeBg()) return;
    finishMovement(!isShow);
    if (isShow) {
        moveUnderWater();
    } else {
        moveAboveWater();
    }
}

void SlotsPenguinFeatureEffect::finishMovement(bool isUnderWater) {
    const Point rise = isUnderWater ? seaHeight() : Point{};
    const std::pair<Ref<Node>, Point> scenery[] = {
        {penguinView().bg, screenSize().center()},
        {penguinView().freespinBg, {screenSize().width / 2, 0}},
        {penguinView().jackpotNode, {}},
    };
    for (const auto& [node, place] : scenery) {
        if (!node) continue;
        node->stopActions();
        node->setPosition(place + rise);
    }
    penguinView().tableLayer->stopActions();
    moveTablePos(isUnderWater);
    penguinView().featureEffectLayer->stopActions();
}

Point SlotsPenguinFeatureEffect::seaHeight() const {
    return {0, penguinView().freespinBg->size().height};
}

void SlotsPenguinFeatureEffect::moveScenery(double delay, Point offset) {
    for (const Ref<Node>& node : {Ref<Node>(penguinView().bg), Ref<Node>(penguinView().freespinBg),
                                  Ref<Node>(penguinView().jackpotNode)})
        if (node) node->run(act::sequence({act::delay(delay), act::moveBy(2, offset)}));
}

void SlotsPenguinFeatureEffect::placeTableBelowScreen(bool isForSea) {
    moveTablePos(isForSea);
    penguinView().tableLayer->setPosition(penguinView().tableLayer->position() - seaHeight());
    changeImg(isForSea);
}

void SlotsPenguinFeatureEffect::moveUnderWater() {
    penguinView().setPlayerPanelVisibleWithChildren(false);
    moveScenery(1, seaHeight());
    penguinView().tableLayer->run(act::sequence(
        {act::moveBy(1, seaHeight() * -1, Ease::sineIn()), act::call([this] { placeTableBelowScreen(true); }),
         act::delay(1.2), act::moveBy(1.5, seaHeight(), Ease::out(1)),
         act::moveBy(0.2, {0, -20}, Ease::in(2)), act::moveBy(1, {0, 20}, Ease::elasticOut())}));
    penguinView().featureEffectLayer->run(act::sequence({act::delay(WAVES_DELAY_SECONDS), act::call([this] {
                                                             addFreeSpinParticle(true);
                                                             penguinView().featureEffectLayer->setVisible(
                                                                 true);
                                                         })}));
}

void SlotsPenguinFeatureEffect::moveAboveWater() {
    addFreeSpinParticle(false);
    penguinView().featureEffectLayer->setVisible(false);
    moveScenery(0, seaHeight() * -1);
    penguinView().tableLayer->run(
        act::sequence({act::moveBy(1.5, seaHeight() * -1, Ease::out(3)),
                       act::call([this] { placeTableBelowScreen(false); }), act::delay(1),
                       act::moveBy(0.5, seaHeight() + Point{0, 10}, Ease::out(3)),
                       act::moveBy(0.3, {0, -40}, Ease::in(2)), act::moveBy(2, {0, 30}, Ease::elasticOut()),
                       act::call([this] { penguinView().setPlayerPanelVisibleWithChildren(true); })}));
}

// Adds or removes the waves. The particles at the edges of the screen lie on the same layer and stay.
void SlotsPenguinFeatureEffect::addFreeSpinParticle(bool isShow) {
    if (const auto old = std::exchange(waves_, nullptr)) old->remove();
    const std::string path = machineResource("slot_waterwaves_patricle.plist");
    if (!isShow || !Engine::get().files().exists(path)) return;
    waves_ = penguinView().featureEffectLayer->add(create<ParticleEmitter>(path), 1);
    waves_->setPosition(screenSize().center());
    waves_->setRotation(90);
    waves_->setScale(2);
}

}  // namespace slots
