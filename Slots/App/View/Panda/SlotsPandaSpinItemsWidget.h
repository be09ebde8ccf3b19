#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels on whose symbols letters stand. They ride in on them; a complete word gathers in the middle row.
class SlotsPandaSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;
    void onColumnSpinCompleted() override;
    void resetAllItems() override;

    // Wild symbols on winning lines come alive, once.
    void showWinningWilds();

    // ---- the feature ----
    // All but the letters' cells fade.
    void hideItemsForFeature();
    // The letters back off, meet in the middle row and vanish.
    void ImpactItemsForFeature();
    void showSavedResult() override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void receiveResult() override;
    void setBufferItems() override;
    bool canScrollPast(int, Cell) const override { return true; }
    void checkNervousSpin(int column) override;
    virtual void ShowChaseFuzzyHide();

    // Where the column's letter stands by the last result.
    std::optional<Cell> letterCell(int column) const;
    void showLetter(Cell cell);

  private:
    void clearLetters();
};

}  // namespace slots
