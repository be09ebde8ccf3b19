#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels whose symbols may carry letters. The letters of a complete word gather in the middle row.
class SlotsPandaSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;
    void onColumnSpinCompleted() override;
    void resetAllItems() override;

    // Animates the wilds on winning lines.
    void showWinningWilds();

    // ---- the feature ----
    // Fades out all symbols that carry no letter.
    void hideItemsForFeature();
    // Moves the letters away from the middle row and then onto it, where they disappear.
    void ImpactItemsForFeature();
    void showSavedResult() override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void receiveResult() override;
    void setBufferItems() override;
    bool canScrollPast(int, Cell) const override { return true; }
    void checkNervousSpin(int column) override;
    virtual void ShowChaseFuzzyHide();

    // Returns the cell of the column's letter in the last result.
    std::optional<Cell> letterCell(int column) const;
    void showLetter(Cell cell);

  private:
    void clearLetters();
};

}  // namespace slots
