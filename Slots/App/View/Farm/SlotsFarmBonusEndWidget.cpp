#include "Slots/App/View/Farm/SlotsFarmBonusEndWidget.h"

namespace slots {
namespace {
const bool registered = BonusEndPages::all().add<SlotsFarmBonusEndWidget>("SlotsFarmBonusEndWidget") &&
                        BonusEndPages::all().add<SlotsFarmBonusEndWidget>("SlotsFarmWheelBonusEndWidget");
}

void SlotsFarmBonusEndWidget::loadUI() {
    SlotsBaseBonusEndWidgetLocalized::loadUI();
    chipLabel->setPosition(chipLabel->position() + Point{0, 40});
}

}  // namespace slots
