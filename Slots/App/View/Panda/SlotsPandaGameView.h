#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsPandaSpinItemsWidget;
class SlotsPandaStateManager;
class SlotsPandaTipBar;

// Machine screen on which five letters, one per reel, form a word. It wins free spins in which the symbols
// that carried the letters are wild.
class SlotsPandaGameView : public SlotsBaseGameView {
  public:
    void spinCompleted(bool isTimeout = false) override;
    void changeFreeSpinBg(bool isFreeSpinLook) override;

  protected:
    void loadBg() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterFlow() override;

    static SlotsPandaStateManager& pandaState();
    SlotsPandaSpinItemsWidget& reels() const;

    Ref<SlotsPandaTipBar> tipBar;

  private:
    void showWildSymbols();
};

}  // namespace slots
