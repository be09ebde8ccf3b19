#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

// Result pages of the farm's bonus games.

namespace slots {
namespace {
const bool registered =
    BonusEndPages::all().add<SlotsBaseBonusEndWidgetLocalized>("SlotsFarmBonusEndWidget") &&
    BonusEndPages::all().add<SlotsBaseBonusEndWidgetLocalized>("SlotsFarmWheelBonusEndWidget");
}
}  // namespace slots
