#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"

namespace slots {

// Opens the free spins: a button that wobbles, or, where the layout has none, the whole board.
class SlotsKittenFreeSpinStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;
    void onEnter() override;

  protected:
    void loadUI() override;

  private:
    void onFreeSpinStart();
};

// Closes them and counts up what they have won. A small win gets a kind word.
class SlotsKittenFreeSpinEndWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsKittenFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount);
    void onExit() override;
    void tick(double dt) override;

  protected:
    void loadPage() override;

  private:
    const bool isShowGuarantee_;
    Ref<BitmapLabel> winLabel_;
    std::optional<SlotsWinCounter> counter_;
};

}  // namespace slots
