#pragma once

#include <array>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// A pop-up with sample values.
struct TournamentSample {
    const char* title;
    Ref<Node> (*make)();
};
// The sprite sheets that samples and pages of tournaments need outside the lobby and the machine.
struct TournamentSheets {
    ScopedSpriteSheet popups{"Slots/tournament/SlotsTournament.plist"};
    ScopedSpriteSheet lobby{"Slots/Hall/slotSmallHall.plist"};
};

extern const std::array<TournamentSample, 5> TOURNAMENT_SAMPLES;

}  // namespace slots
