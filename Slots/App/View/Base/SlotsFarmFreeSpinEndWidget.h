#pragma once

#include <memory>

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Effect/SlotsNumberScrollEffect.h"

namespace slots {

// Tells what the free spins have won. Rooms give it their own layout.
class SlotsFarmFreeSpinEndWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    using SlotsBaseFreeSpinEndWidget::SlotsBaseFreeSpinEndWidget;
    void tick(double dt) override;

  protected:
    virtual std::string layoutName() const { return "Slots_FreespinEnd"; }
    void loadPage() override;
    // The player goes back to the machine.
    virtual void onFreeSpinEnd();

    Ref<Node> imgBg, btnBack;
    Ref<BitmapLabel> winLabel;

  private:
    bool isLeave_ = false;
    std::unique_ptr<SlotsNumberScrollEffect> scrollEffect_;
};

// The same with texts in the player's language, placed as the machine's file says.
class SlotsFarmFreeSpinEndWidgetLocalized : public SlotsFarmFreeSpinEndWidget {
  public:
    using SlotsFarmFreeSpinEndWidget::SlotsFarmFreeSpinEndWidget;

  protected:
    void loadPage() override;
};

}  // namespace slots
