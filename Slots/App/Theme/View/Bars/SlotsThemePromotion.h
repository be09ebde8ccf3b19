#pragma once

namespace slots {

// Shows the first-purchase offer to players who are low on chips, at most three times a day.
namespace SlotsThemePromotion {
// Returns whether the offer was shown.
bool show();
}  // namespace SlotsThemePromotion

}  // namespace slots
