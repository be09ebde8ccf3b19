#pragma once

// Registries of what tournaments show on the machine screen. The classes add themselves:
// TournamentTopBars::all().add<SlotsTournamentTopBar>("SlotsTournamentTopBar").

#include <string>

#include "Common/Registry.h"
#include "Slots/App/View/Public/TournamentBottomBar.h"
#include "Slots/App/View/Public/TournamentPlayerPanel.h"
#include "Slots/App/View/Public/TournamentTopBar.h"
#include "host/HostEvents.h"

namespace slots {

struct TournamentTopBars : Registry<TournamentTopBars, Ref<TournamentTopBar>(SlotsBaseGameView&)> {};
struct TournamentBottomBars : Registry<TournamentBottomBars, Ref<TournamentBottomBar>(SlotsBaseGameView&)> {};
struct TournamentPlayerPanels : Registry<TournamentPlayerPanels, Ref<TournamentPlayerPanel>()> {};

// The class of that name; without one the plain Base, which shows nothing.
template <class Widgets, class Base, class... Args>
Ref<Base> createTournamentWidget(std::string_view name, Args&... args) {
    const auto* make = Widgets::all().find(name);
    return make ? (*make)(args...) : create<Base>(args...);
}

// What a player has reached when the credits run out.
struct TournamentResult {
    std::string machineName;
    Id raceId = 0;
    Chips topPrize = 0;
    Chips score = 0;
};
struct NoCreditsPopups : Registry<NoCreditsPopups, Ref<Node>(const TournamentResult&)> {};
struct TimeOverPopups : Registry<TimeOverPopups, Ref<Node>(const host::SlotsCurrentGameEndMessage&)> {};

}  // namespace slots
