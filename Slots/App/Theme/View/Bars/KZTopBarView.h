#pragma once

#include "Slots/App/View/Public/TopBar.h"

namespace slots {

class KZBottomBarView;
class SlotsChipsCounter;

// The upper edge of a machine in the worlds is free but for the way home. The rest of what the control asks
// of an upper bar, chips and level, stands on the lower one.
class KZTopBarView : public TopBar {
  public:
    KZTopBarView(SlotsBaseGameView& gameView, Ref<KZBottomBarView> bar);
    ~KZTopBarView() override;
    void init() override;
    void tick(double dt) override;

    void setMyChips(Chips chips, bool needRefresh = false) override;
    void setDelayAddingChips(const std::string& reason, Chips chips) override;
    void refreshMyChips(bool notScroll = false) override;
    void updatePlayerLevel() override;
    void flyCoins() override;
    void flyCollectBonusCoins() override;

    bool isEmpty() const override { return true; }
    std::optional<Chips> shownChips() const override;
    std::optional<Point> getChipsLabelPosition() const override;
    std::optional<Point> getProgressPosition() const override;

  private:
    void onHome();

    Ref<KZBottomBarView> bar_;
    std::unique_ptr<SlotsChipsCounter> chips_;
    bool hasLeaveRoom_ = false;
};

}  // namespace slots
