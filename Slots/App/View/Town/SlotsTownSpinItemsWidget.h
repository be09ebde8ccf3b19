#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels that are bought one by one: those that are not played count with their middle row, and the rest of
// them lies in the dark. Scatters count as a chain from the first reel on.
class SlotsTownSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

    void onColumnSpinCompleted() override;
    // The framed symbols say enough: there may be dozens of ways.
    void showWinShadow(int /*line*/) override {}
    // All winning symbols move until the next spin.
    void showAllWinAnimation();

    // Darkens the outer rows of the reels behind the first `reels`.
    void drawMask(int reels);

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void checkNervousSpin(int column) override;
    bool checkCanWinScatter(int column) override;

  private:
    std::vector<Ref<Node>> mask_;
};

}  // namespace slots
