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

    Ref<Node> boneText;

  private:
    void onFreeSpinStart();
};

// The same with its text as a picture in the player's language.
class SlotsKittenFreeSpinStartWidgetLocalized : public SlotsKittenFreeSpinStartWidget {
  public:
    using SlotsKittenFreeSpinStartWidget::SlotsKittenFreeSpinStartWidget;

  protected:
    void loadUI() override;
};

// Closes them and counts up what they have won. A small win gets a kind word.
class SlotsKittenFreeSpinEndWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsKittenFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount);
    void onExit() override;
    void tick(double dt) override;

  protected:
    void loadPage() override;

    Ref<Node> winTitle, guaranteeTitle;
    const bool isShowGuarantee;

  private:
    Ref<BitmapLabel> winLabel_;
    std::optional<SlotsWinCounter> counter_;
};

class SlotsKittenFreeSpinEndWidgetLocalized : public SlotsKittenFreeSpinEndWidget {
  public:
    using SlotsKittenFreeSpinEndWidget::SlotsKittenFreeSpinEndWidget;

  protected:
    void loadPage() override;
};

}  // namespace slots
