#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

class SlotsEgyptGameView;

// A stone in front of the reels, which counts the win up and is then pulled away.
class SlotsEygptBonusEndWidget : public SlotsBaseBonusEndWidget {
  public:
    using SlotsBaseBonusEndWidget::SlotsBaseBonusEndWidget;
    void onExit() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadBg() override;
    void loadBackBtn() override;
    void closeWidget() override;

  private:
    SlotsEgyptGameView& egyptView() const;
};

}  // namespace slots
