#pragma once

#include "Slots/App/View/Public/TopBar.h"

namespace slots {

class KZBottomBarView;

// The upper edge of a machine in the worlds is free but for the way home, which stays over all bars. The rest
// of what the control asks of an upper bar, chips and level, stands on the lower one.
class KZTopBarView : public TopBar {
  public:
    KZTopBarView(SlotsBaseGameView& gameView, Ref<KZBottomBarView> bar);
    void init() override;
    void updatePlayerLevel() override;
    void flyCoins() override;
    void flyCollectBonusCoins() override;

    bool isEmpty() const override { return true; }
    std::optional<Point> getChipsLabelPosition() const override;
    std::optional<Point> getProgressPosition() const override;

  private:
    Ref<KZBottomBarView> bar_;
};

}  // namespace slots
