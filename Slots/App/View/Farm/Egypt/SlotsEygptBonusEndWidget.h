#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

class SlotsEgyptGameView;

// Result page of the game in the chambers (SlotsBonusEgyptWidget): a stone in front of the reels that counts
// up the win and is then pulled away.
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
