#pragma once

namespace slots {

// The offer for players who are low on chips. Each player sees it at most three times a day.
namespace SlotsThemePromotion {
// Returns whether the offer was shown.
bool show();
}  // namespace SlotsThemePromotion

}  // namespace slots
