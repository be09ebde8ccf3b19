#pragma once

#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"

namespace slots {

class SlotsAladdinJackpotTip;

// Three jackpots with an animal each: owl, monkey and camel. They come one after another, play while nothing
// happens, and a tip tells which of them the bet can win.
class SlotsAladdinJackpotSprite : public SlotsRoomJackpotSprite {
  public:
    using SlotsRoomJackpotSprite::SlotsRoomJackpotSprite;
    void init() override;
    void update(double dt) override;
    void showEnterRoomAnimation() override;
    void betChangeEvent() override;

  protected:
    void showJackpotTips() override {}  // the entrance ends with them
    int getJackpotNodeZOrder(int level) const override;
    Point getJackpotNodePos(const SlotsJackpotFigure& look) const override;
    std::string winSound(int level) const override;

  private:
    Level& level(int number) { return levels.at(static_cast<std::size_t>(number - 1)); }
    // How many levels the bet can win, from the first on; each is looked at again.
    int getTipsLevel();
    void showJackpotTipsByLevel(int count);
    void playEnterRoomAnimationByType(int number);
    void showRandomAnimation();
    // Each level at rest as the bet has it.
    void showJackpotEnabled();

    Ref<SlotsAladdinJackpotTip> tip_;
    double animationTime_ = 5;    // of rest, until an animal plays
    bool hasBetChanged_ = false;  // it has changed while one of them came in
};

}  // namespace slots
