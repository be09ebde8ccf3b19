#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

// The win alone: one pod has multiplied the bet, and everybody saw it.
class SlotsEtBonusEndWidget : public SlotsBaseBonusEndWidget {
  public:
    using SlotsBaseBonusEndWidget::SlotsBaseBonusEndWidget;

  protected:
    void loadUI() override;
    void loadWinFormula() override {}
    std::string numberFont() const override;
};

}  // namespace slots
