#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Slots/App/View/Public/SlotsChipsCounter.h"

namespace slots {

class SlotsBaseGameView;

// Interface of the top bar of the machine screen. Normal play, tournaments and themed worlds have their own
// top bars.
class TopBar : public Node {
  public:
    explicit TopBar(SlotsBaseGameView& gameView) : delegate(gameView) {}

    // Leaves the machine for the hall. Called by the bar's exit button.
    virtual void onBack();

    void update(double dt) override;

    virtual void updatePlayerLevel() {}
    // Names of amounts that are held back until coins have flown into the counter.
    static constexpr const char* LEVEL_UP = "LevelUp";
    static constexpr const char* COLLECT_BONUS = "CollectBonus";
    virtual void flyCoins() {}
    virtual void flyCollectBonusCoins() {}
    virtual void addGift() {}

    // Whether the bar has no background of its own, so that the machine's background is visible behind it.
    virtual bool isTransparent() const { return false; }

    virtual std::optional<Point> getChipsLabelPosition() const { return {}; }
    virtual std::optional<Point> getProgressPosition() const { return {}; }
    virtual std::optional<Point> getGiftBtnPosition() const { return {}; }

    std::unique_ptr<SlotsChipsCounter> chips;  // created by the bar's init()

  protected:
    void setExit(Ref<Button> button);
    // Lets coins fly into the counter and then releases the amount held back as `reason`. `from` and `to` are
    // screen positions.
    void flyCoinsInto(Point from, Point to, const std::string& reason);

    SlotsBaseGameView& delegate;  // the bar's parent

  private:
    Ref<Button> exit_;
};

}  // namespace slots
