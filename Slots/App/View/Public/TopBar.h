#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Slots/App/View/Public/SlotsChipsCounter.h"

namespace slots {

class SlotsBaseGameView;

// The upper bar of the machine screen as the control drives it. Normal play, tournaments and the theme
// edition have bars of their own; what one lacks does nothing.
class TopBar : public Node {
  public:
    explicit TopBar(SlotsBaseGameView& gameView) : delegate(gameView) {}

    // The way out of the machine, by the bar's button: back to the hall.
    virtual void onBack();

    // Called by the control.
    virtual void tick(double dt);

    virtual void updatePlayerLevel() {}
    // Coins bring the chips that are held back under these names.
    static constexpr const char* LEVEL_UP = "LevelUp";
    static constexpr const char* COLLECT_BONUS = "CollectBonus";
    virtual void flyCoins() {}
    virtual void flyCollectBonusCoins() {}
    virtual void addGift() {}
    virtual void closePayTableView() {}
    virtual void setMyHeadIcon(const std::string& /*url*/) {}

    // The machine's own scenery fills the upper edge.
    virtual bool isEmpty() const { return false; }

    virtual std::optional<Point> getChipsLabelPosition() const { return {}; }
    virtual std::optional<Point> getProgressPosition() const { return {}; }
    virtual std::optional<Point> getGiftBtnPosition() const { return {}; }
    virtual Ref<Node> getMyHeadIconBg() const { return nullptr; }

    std::unique_ptr<SlotsChipsCounter> chips;  // made by the bar's init()

  protected:
    void setExit(Ref<Button> button);
    // Coins fly into the counter and release what is held back under the reason. Places on the screen.
    void flyCoinsInto(Point from, Point to, const std::string& reason);

    SlotsBaseGameView& delegate;  // the bar's parent

  private:
    Ref<Button> exit_;
};

}  // namespace slots
