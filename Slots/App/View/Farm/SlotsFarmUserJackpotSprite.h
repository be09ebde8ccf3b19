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

// The player's own crop beside the farm's reels: spins water it, it grows a stage at every quarter, and the
// ripe crop is harvested for chips. Its parts lie on several layers of the game view, so this class is no
// node.
class SlotsFarmUserJackpotSprite {
  public:
    explicit SlotsFarmUserJackpotSprite(SlotsBaseGameView& gameView);
    ~SlotsFarmUserJackpotSprite();

    // Takes the kind of crop from the state manager.
    void setUserJackpotType();
    // Plays the change since the last percentage shown. With isInit, shows the crop without its growth.
    void setUserJackpotAnimation(bool isInit = false);
    void refreshValue();
    // Shows the crop's new state after a small win has been counted up, or at once if the crop grows a stage.
    void refreshValueDelay();
    // Shows the crop's new state at once, if refreshValueDelay() has not done so yet.
    void refreshNow();
    void setVisible(bool isVisible);

  private:
    enum class Phase {
        Idle,       // accepts taps
        Watered,    // a spin has watered the crop within its stage
        Growing,    // the crop grows into the next stage, or this is queued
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
    // Shows the harvest that the server has paid, and sows the next kind.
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
    int oldType_ = 0;         // kind just harvested
    Chips jackpotBonus_ = 0;  // harvested, not yet shown
    Phase phase_ = Phase::Idle;
    bool isVisible_ = true;
    bool needShowHelp_ = false;  // whether the help page has yet to open by itself
};

}  // namespace slots
