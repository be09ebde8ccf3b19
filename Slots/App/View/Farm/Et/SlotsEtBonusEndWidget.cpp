#include "Slots/App/View/Farm/Et/SlotsEtBonusEndWidget.h"

namespace slots {
namespace {
const bool registered = BonusEndPages::all().add<SlotsEtBonusEndWidget>("SlotsEtBonusEndWidget");
}

void SlotsEtBonusEndWidget::loadUI() {
    SlotsBaseBonusEndWidgetLocalized::loadUI();
    backBtn->stopActions();  // the number has the stage
}

}  // namespace slots
