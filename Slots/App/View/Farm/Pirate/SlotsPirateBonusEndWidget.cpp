#include "Slots/App/View/Farm/Pirate/SlotsPirateBonusEndWidget.h"

namespace slots {
namespace {
const bool registered = BonusEndPages::all().add<SlotsPirateBonusEndWidget>("SlotsPirateBonusEndWidget");
}
}  // namespace slots
