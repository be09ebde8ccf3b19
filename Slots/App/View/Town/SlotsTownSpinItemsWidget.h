#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels that are bought one by one. On reels that are not played, the ways only use the middle row, and the
// other rows are dimmed. Scatters count in every row, and must form a chain from the first reel on.
class SlotsTownSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

    void onColumnSpinCompleted() override;
    // Does nothing: with dozens of winning ways, frames around the symbols are enough.
    void showWinShadow(int /*line*/) override {}
    // Animates all winning symbols.
    void showAllWinAnimation();

    // Dims the outer rows of all reels after the first `reels`.
    void drawMask(int reels);

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void checkNervousSpin(int column) override;
    bool checkCanWinScatter(int column) override;

  private:
    std::vector<Ref<Node>> mask_;
};

}  // namespace slots
