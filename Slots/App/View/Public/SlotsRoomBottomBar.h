#pragma once

#include <vector>

#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsSpinButton.h"

namespace slots {

class SlotsPayTableWidget;

// What a lower bar does in a machine, however it looks: when a spin may start and what the spin button means,
// auto spin, the pay table. Subclasses bring the widgets; one that also lives in halls, where there is no
// machine, is a widget of its own which a subclass of this holds and drives.
class SlotsRoomBottomBar : public BottomBar {
  public:
    using BottomBar::BottomBar;
    ~SlotsRoomBottomBar() override;
    void init() override;

    void startSpin(const std::vector<int>& testCode = {}) override;
    void stopAutoSpin() override;
    void setCanStop(bool canStop) override { canStopSpin_ = canStop; }
    void closePayTableView() override;

  protected:
    // To be called by the widgets.
    void onTapSpin();
    void startAutoSpin();
    void onPayTableView();
    SlotsSpinButton::Look spinButtonLook() const;

    virtual bool checkEnoughChips() const;
    // A spin has been asked for, whether it can be paid or not.
    virtual void endWinShow() {}
    // A free spin has been taken off the counter.
    virtual void onFreeSpinUsed() { refreshFreeSpinCount(); }

  private:
    void showNotEnoughChips();

    Ref<SlotsPayTableWidget> payTablePage_;
    bool canStopSpin_ = false;
};

}  // namespace slots
