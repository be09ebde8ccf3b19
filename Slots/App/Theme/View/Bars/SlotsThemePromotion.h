#pragma once

namespace slots {

// The offer for players who are low on chips. Each player sees it at most three times a day.
namespace SlotsThemePromotion {
// Shows the offer. Returns false if there was none to show.
bool show();
}  // namespace SlotsThemePromotion

}  // namespace slots
