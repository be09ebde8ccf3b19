#pragma once

#include <string>

#include "Slots/App/View/Farm/SlotsFarmSky.h"
#include "Slots/App/View/Farm/SlotsFarmTips.h"

namespace engine {
class Skeleton;
}

namespace slots {

class SlotsBaseGameView;
class SlotsFarmStateManager;
class SlotsFlowClaimUserJackpotItem;

// The player's own crop beside the farm's reels: spins water it, every quarter lets it grow a stage, and the
// ripe crop is harvested for chips. Its parts lie on several layers of the game view, so it is no node
// itself.
class SlotsFarmUserJackpotSprite {
  public:
    explicit SlotsFarmUserJackpotSprite(SlotsBaseGameView& gameView);
    ~SlotsFarmUserJackpotSprite();

    // Takes the kind of crop from the state manager.
    void setUserJackpotType();
    // Plays what has changed since the percent shown; isInit: the crop stands there already.
    void setUserJackpotAnimation(bool isInit = false);
    void refreshValue();
    // The same after a small win has been counted up, unless the crop grows.
    void refreshValueDelay();
    // A refresh that still waits is done at once.
    void refreshNow();
    void setVisible(bool isVisible);

  private:
    enum class Phase {
        Idle,       // takes taps
        Watered,    // a spin has brought it on within its stage
        Growing,    // into the next stage, from the moment that this is queued
        Harvested,  // from the tap on the ripe crop until the claim has ended
    };

    void loadCrop();
    void setUserJackpotTouchSize(int stage);
    std::string stageName(int stage) const;
    void playIdleAnimation(int stage);

    void playWateringAnimation();
    void playSwayAnimation(int stage);
    void addGrowAnimationFlow();
    void playGrowAnimation();
    void playGrowthSound(int stage);
    void onAnimationEnd(int track);
    void onWateringAnimationEnd();

    void onTapNode();
    void addClaimFlow();
    // The server has paid: the crop is harvested and the next kind is sown.
    void claimCrops(Chips bonus, int nextType);
    void onAnimationEvent(const std::string& event);
    void showClaimBonus();
    void refreshChipsAfterAnimation();
    void showFreeSpinParticle();
    void onShowHelp();

    SlotsBaseGameView& delegate_;
    SlotsFarmStateManager& state_;
    Ref<Skeleton> crop_, watering_;
    Ref<Node> touchLayer_, helpButton_, cropRain_;
    SlotsFarmSky sky_;
    SlotsFarmTips tips_;
    Ref<SlotsFlowClaimUserJackpotItem> claimFlow_;

    double shownPercent_ = 0;
    int type_ = 0;            // kind of crop
    int oldType_ = 0;         // the one just harvested
    Chips jackpotBonus_ = 0;  // harvested, not yet shown
    Phase phase_ = Phase::Idle;
    bool isVisible_ = true;
    bool needShowHelp_ = false;  // the help page has not opened by itself yet
};

}  // namespace slots
