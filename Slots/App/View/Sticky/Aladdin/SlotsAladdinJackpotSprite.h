#pragma once

#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"

namespace slots {

class SlotsAladdinJackpotTip;

// Three jackpots with an animal each: owl, monkey and camel. They enter one after another, and a tip shows
// which of them the bet can win.
class SlotsAladdinJackpotSprite : public SlotsRoomJackpotSprite {
  public:
    using SlotsRoomJackpotSprite::SlotsRoomJackpotSprite;
    void init() override;
    void update(double dt) override;
    void showEnterRoomAnimation() override;
    void betChangeEvent() override;

  protected:
    void showJackpotTips() override {}  // shown at the end of the entry instead
    int getJackpotNodeZOrder(int level) const override;
    Point getJackpotNodePos(const SlotsJackpotFigure& look) const override;
    std::string winSound(int level) const override;

  private:
    Level& level(int number) { return levels.at(static_cast<std::size_t>(number - 1)); }
    // Returns how many levels the bet can win, counted from the first one. Updates `canWin` of all levels.
    int getTipsLevel();
    void showJackpotTipsByLevel(int count);
    void playEnterRoomAnimationByType(int number);
    void showRandomAnimation();
    // Shows each level at rest, locked if the bet can't win it. Leaves out a level whose win is being
    // presented.
    void showJackpotEnabled();

    Ref<SlotsAladdinJackpotTip> tip_;
    double animationTime_ = 5;    // seconds until the next idle animation
    bool hasBetChanged_ = false;  // the bet has changed during the entry animation
};

}  // namespace slots
