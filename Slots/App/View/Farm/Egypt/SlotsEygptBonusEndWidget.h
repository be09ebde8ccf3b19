#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

class SlotsEgyptGameView;

// Result page of the game in the chambers (SlotsBonusEgyptWidget): a wall in front of the reels that shows
// the win and is then pulled up.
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
