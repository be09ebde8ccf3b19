#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"
#include "Slots/App/View/InnerGames/SlotsBonusBeginWidget.h"

// Pages before and after the penalty shoot-out.

namespace slots {
namespace {

class SlotsSoccerBonusBeginWidget : public SlotsBonusBeginWidget {
  public:
    using SlotsBonusBeginWidget::SlotsBonusBeginWidget;

  protected:
    void loadUI() override {
        SlotsBonusBeginWidget::loadUI();
        const auto page = need(*mainWidget, "imgBg");
        using SlotsFreeSpinPageParts::addText;
        addText(*page, "Slots_bonus_start_title.png", Point{0, 168})->setScale(0.8F);
        addText(*page, "Slots_bonus_start_content.png", Point{0, -168})->setScale(0.8F);
    }
};

// Result page that shows only the win, as the board has already shown the goals.
class SlotsSoccerBonusEndWidget : public SlotsBaseBonusEndWidgetLocalized {
  public:
    using SlotsBaseBonusEndWidgetLocalized::SlotsBaseBonusEndWidgetLocalized;

  protected:
    void loadWinFormula() override {}
};

const bool registered =
    BonusBeginPages::all().add<SlotsSoccerBonusBeginWidget>("SlotsSoccerBonusBeginWidget") &&
    BonusEndPages::all().add<SlotsSoccerBonusEndWidget>("SlotsSoccerBonusEndWidget");

}  // namespace
}  // namespace slots
