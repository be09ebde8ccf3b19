#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Banners that a tournament shows over the reels.
namespace SlotsTournamentBanner {
void showWelcomeView(SlotsBaseGameView& view);
void showWinValueAnimation(SlotsBaseGameView& view, Chips win);
}  // namespace SlotsTournamentBanner

}  // namespace slots
