#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// What a tournament tells the player over the reels.
namespace SlotsTournamentBanner {
void showWelcome(SlotsBaseGameView& view);
void showWin(SlotsBaseGameView& view, Chips win);
}  // namespace SlotsTournamentBanner

}  // namespace slots
