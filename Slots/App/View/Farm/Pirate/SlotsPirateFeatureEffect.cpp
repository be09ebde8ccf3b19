#include "Slots/App/View/Farm/Pirate/SlotsPirateFeatureEffect.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = FeatureEffects::all().add<SlotsPirateFeatureEffect>("SlotsPirateFeatureEffect");

constexpr const char* BATTLE_SOUND = "SlotsAudio_freespin_animation";
constexpr Point BATTLE_OFFSET{0, -80};  // relative to the centre of the screen
constexpr float BATTLE_SCALE = 0.9F;
constexpr double BATTLE_SECONDS = 10;

void playBattle(Skeleton& battle) {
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
    stopSound(BATTLE_SOUND);
    if (isShow) addBattle();
}

void SlotsPirateFeatureEffect::addBattle() {
    skeletonNode_ = create<Skeleton>(machineResource("Spine/freespin"));
    skeletonNode_->setWaitsForPictures(true);
    delegate.add(skeletonNode_);
    skeletonNode_->setPosition(screenSize().center() + BATTLE_OFFSET);
    skeletonNode_->setScale(BATTLE_SCALE);
    skeletonNode_->run(act::forever(act::sequence(
        {act::call([&battle = *skeletonNode_] { playBattle(battle); }), act::delay(BATTLE_SECONDS)})));
}

}  // namespace slots
