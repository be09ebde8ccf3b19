#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

class SlotsEgyptGameView;

// A stone in front of the reels, which counts the win up and is then pulled away.
class SlotsEygptBonusEndWidget : public SlotsBaseBonusEndWidget {
  public:
    SlotsEygptBonusEndWidget(BonusExit handler, Chips win, SlotsBaseGameView& gameView)
        : SlotsBaseBonusEndWidget(std::move(handler), win, gameView) {
        showsFigure = false;  // the mummy is on it, and the pharaoh looks on
    }

  protected:
    std::string getWidgetJsonName() const override;
    void loadBg() override;
    void loadBackBtn() override;
    void closeWidget() override;

  private:
    SlotsEgyptGameView& egypt() const;

    bool hasLeaved_ = false;
};

}  // namespace slots
