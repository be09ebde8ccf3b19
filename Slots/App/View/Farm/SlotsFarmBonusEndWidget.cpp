#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

// The page after each of the farm's games.

namespace slots {
namespace {
const bool registered =
    BonusEndPages::all().add<SlotsBaseBonusEndWidgetLocalized>("SlotsFarmBonusEndWidget") &&
    BonusEndPages::all().add<SlotsBaseBonusEndWidgetLocalized>("SlotsFarmWheelBonusEndWidget");
}
}  // namespace slots
