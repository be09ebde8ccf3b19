#pragma once

#include <array>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// The pop-ups of tournaments, each with sample values.
struct TournamentSample {
    const char* title;
    Ref<Node> (*make)();
};
// Needed while a sample or a page of the tournaments is shown outside lobby and machine.
struct TournamentSheets {
    ScopedSpriteSheet popups{"Slots/tournament/SlotsTournament.plist"};
    ScopedSpriteSheet lobby{"Slots/Hall/slotSmallHall.plist"};
};

extern const std::array<TournamentSample, 5> TOURNAMENT_SAMPLES;

}  // namespace slots
