#include "Slots/App/View/Farm/Pirate/SlotsPirateFeatureEffect.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/LivingPicture.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = FeatureEffects::all().add<SlotsPirateFeatureEffect>("SlotsPirateFeatureEffect");

constexpr const char* BATTLE_SOUND = "SlotsAudio_freespin_animation";
constexpr Point BATTLE{0, -80};  // from the middle of the screen
constexpr float BATTLE_SCALE = 0.9F;
constexpr double BATTLE_SECONDS = 10;
constexpr Point BOAT{-98, 102};  // from the lower right corner

void fight(Skeleton& battle) {
    playSound(BATTLE_SOUND);
    battle.clearAll();
    battle.queue(0, "animation", false);
    battle.queue(1, "animation2", false);
}

}  // namespace

void SlotsPirateFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    if (skeletonNode_) skeletonNode_->remove();
    skeletonNode_ = nullptr;
    if (boat_) boat_->remove();
    boat_ = nullptr;
    stopSound(BATTLE_SOUND);
    delegate.bg->setCast(isShow ? "_storm" : "");  // nobody is ashore
    if (!isShow) return;
    addBattle();
    addBoat();
}

void SlotsPirateFeatureEffect::addBattle() {
    skeletonNode_ = delegate.bg->add(create<Skeleton>(machineResource("Spine/freespin")));
    skeletonNode_->setPosition(delegate.bg->toLocal(screenSize().center() + BATTLE));
    skeletonNode_->setScale(BATTLE_SCALE);
    skeletonNode_->run(act::forever(act::sequence(
        {act::call([&battle = *skeletonNode_] { fight(battle); }), act::delay(BATTLE_SECONDS)})));
}

void SlotsPirateFeatureEffect::addBoat() {
    const auto boat = create<LivingPicture>(machineResource("Slots_boat.png"));
    boat->setPosition(screenSize().width + BOAT.x, BOAT.y);
    boat->standBeside(delegate.reelsEnd());
    boat_ = delegate.add(boat, SlotsWidgetZIndex::Background);
}

}  // namespace slots
