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

constexpr double WAVES_BEGIN = 6;  // seconds from the start of the dive

}  // namespace

SlotsPenguinGameView& SlotsPenguinFeatureEffect::bay() const {
    return viewAs<SlotsPenguinGameView>(delegate);
}

std::vector<SlotsBaseFeatureEffect::Change> SlotsPenguinFeatureEffect::getChangeList() const {
    return {{delegate.tableBg, "Slots_background1"}};
}

void SlotsPenguinFeatureEffect::showFeatureBackGround(bool isShow) {
    if (!checkCanChangeBg()) return;
    settle(!isShow);
    if (isShow) {
        dive();
    } else {
        surface();
    }
}

void SlotsPenguinFeatureEffect::settle(bool isUnderWater) {
    const Point rise = isUnderWater ? depth() : Point{};
    const std::pair<Ref<Node>, Point> scenery[] = {
        {bay().bg, screenSize().center()},
        {bay().freespinBg, {screenSize().width / 2, 0}},
        {bay().jackpotNode, {}},
    };
    for (const auto& [node, place] : scenery) {
        if (!node) continue;
        node->stopActions();
        node->setPosition(place + rise);
    }
    bay().tableLayer->stopActions();
    moveTablePos(isUnderWater);
    bay().featureEffectLayer->stopActions();
}

Point SlotsPenguinFeatureEffect::depth() const {
    return {0, bay().freespinBg->size().height};
}

void SlotsPenguinFeatureEffect::moveScenery(double delay, Point way) {
    for (const Ref<Node>& node :
         {Ref<Node>(bay().bg), Ref<Node>(bay().freespinBg), Ref<Node>(bay().jackpotNode)})
        if (node) node->run(act::sequence({act::delay(delay), act::moveBy(2, way)}));
}

void SlotsPenguinFeatureEffect::waitBelow(bool isForSea) {
    moveTablePos(isForSea);
    bay().tableLayer->setPosition(bay().tableLayer->position() - depth());
    changeImg(isForSea);
}

void SlotsPenguinFeatureEffect::dive() {
    bay().setPlayerPanelVisibleWithChildren(false);
    moveScenery(1, depth());
    bay().tableLayer->run(act::sequence(
        {act::moveBy(1, depth() * -1, Ease::sineIn()), act::call([this] { waitBelow(true); }),
         act::delay(1.2), act::moveBy(1.5, depth(), Ease::out(1)), act::moveBy(0.2, {0, -20}, Ease::in(2)),
         act::moveBy(1, {0, 20}, Ease::elasticOut())}));
    bay().featureEffectLayer->run(act::sequence({act::delay(WAVES_BEGIN), act::call([this] {
                                                     addFreeSpinParticle(true);
                                                     bay().featureEffectLayer->setVisible(true);
                                                 })}));
}

void SlotsPenguinFeatureEffect::surface() {
    addFreeSpinParticle(false);
    bay().featureEffectLayer->setVisible(false);
    moveScenery(0, depth() * -1);
    bay().tableLayer->run(
        act::sequence({act::moveBy(1.5, depth() * -1, Ease::out(3)), act::call([this] { waitBelow(false); }),
                       act::delay(1), act::moveBy(0.5, depth() + Point{0, 10}, Ease::out(3)),
                       act::moveBy(0.3, {0, -40}, Ease::in(2)), act::moveBy(2, {0, 30}, Ease::elasticOut()),
                       act::call([this] { bay().setPlayerPanelVisibleWithChildren(true); })}));
}

// The edges' own particles lie on the same layer and stay.
void SlotsPenguinFeatureEffect::addFreeSpinParticle(bool isShow) {
    if (const auto old = std::exchange(waves_, nullptr)) old->remove();
    const std::string path = machineResource("slot_waterwaves_patricle.plist");
    if (!isShow || !Engine::get().files().exists(path)) return;
    waves_ = bay().featureEffectLayer->add(create<ParticleEmitter>(path), 1);
    waves_->setPosition(screenSize().center());
    waves_->setRotation(90);
    waves_->setScale(2);
}

}  // namespace slots
