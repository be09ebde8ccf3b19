#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

// After each of the farm's games.
class SlotsFarmBonusEndWidget : public SlotsBaseBonusEndWidgetLocalized {
  public:
    using SlotsBaseBonusEndWidgetLocalized::SlotsBaseBonusEndWidgetLocalized;

  protected:
    void loadUI() override;
};

}  // namespace slots
