/*
 * Registers the bonus end page by name during static initialization.
 */
#include "Slots/App/View/Base/Pirate/SlotsPirateBonusEndWidget.h"

namespace slots {
namespace {
const bool registered = BonusEndPages::all().add<SlotsPirateBonusEndWidget>("SlotsPirateBonusEndWidget");
}
}  // namespace slots
