#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

// Result page of the bonus game. Shows only the win, as the game has already shown the multiplier.
class SlotsEtBonusEndWidget : public SlotsBaseBonusEndWidget {
  public:
    using SlotsBaseBonusEndWidget::SlotsBaseBonusEndWidget;

  protected:
    void loadUI() override;
    void loadWinFormula() override {}
    std::string numberFont() const override;
};

}  // namespace slots
