#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"

namespace slots {

// Shows the win of the free spins. Machines may have their own layout for this page.
class SlotsFarmFreeSpinEndWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    using SlotsBaseFreeSpinEndWidget::SlotsBaseFreeSpinEndWidget;

  protected:
    virtual std::string layoutName() const { return "Slots_FreespinEnd"; }
    void loadPage() override;
    // Adds texts in the player's language, at the positions from the machine file.
    virtual void addTexts();
    // Closes the page.
    virtual void onFreeSpinEnd();

    Ref<Node> imgBg, btnBack;
    Ref<BitmapLabel> winLabel;

  private:
    bool isLeave_ = false;
};

}  // namespace slots
