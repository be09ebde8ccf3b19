#pragma once

#include "Slots/App/View/Public/TopBar.h"

namespace slots {

class KZBottomBarView;

// The top bar of machines in the themed worlds. It only has the exit button, which stays above all bars.
// Chips and level, which the top bar shows elsewhere, are in the bottom bar.
class KZTopBarView : public TopBar {
  public:
    KZTopBarView(SlotsBaseGameView& gameView, Ref<KZBottomBarView> bar);
    void init() override;
    void updatePlayerLevel() override;
    void flyCoins() override;
    void flyCollectBonusCoins() override;

    bool isTransparent() const override { return true; }
    std::optional<Point> getChipsLabelPosition() const override;
    std::optional<Point> getProgressPosition() const override;

  private:
    Ref<KZBottomBarView> bar_;
};

}  // namespace slots
