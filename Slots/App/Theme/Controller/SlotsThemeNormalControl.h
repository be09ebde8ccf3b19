#pragma once

#include "Slots/App/Controller/SlotsNormalControl.h"

namespace slots {

class KZBottomBarView;

// Controls normal play in the themed worlds, where machines have the worlds' own bars and no seats.
class SlotsThemeNormalControl : public SlotsNormalControl {
  public:
    explicit SlotsThemeNormalControl(SlotsBaseGameView& gameView);
    ~SlotsThemeNormalControl() override;
    void showAutoSpinTip() override {}

  protected:
    bool hasSeats() const override { return false; }
    Ref<TopBar> loadTopBar() override;
    Ref<BottomBar> loadBottomBar() override;

  private:
    Ref<KZBottomBarView> bar_;  // shared by the top bar and the bottom bar
};

}  // namespace slots
