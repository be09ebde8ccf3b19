#pragma once

#include <memory>

#include "Slots/App/View/Public/SlotsChipsCounter.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {

// What the upper bars of play for chips have in common: they count the player's chips and lead out of the
// machine.
class SlotsPlayTopBar : public TopBar {
  public:
    using TopBar::TopBar;
    void tick(double dt) override;

    void setMyChips(Chips chips, bool needRefresh = false) override;
    void setDelayAddingChips(const std::string& reason, Chips chips) override;
    void refreshMyChips(bool notScroll = false) override;
    std::optional<Chips> shownChips() const override { return chips_->shown(); }

  protected:
    // To be called by init().
    void countChipsOn(const Ref<Label>& label);
    void leaveMachine();

  private:
    std::unique_ptr<SlotsChipsCounter> chips_;
    bool hasLeaveRoom_ = false;
};

}  // namespace slots
