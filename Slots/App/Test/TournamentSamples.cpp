/*
 * Builds the tournament pop-ups from made-up values instead of those of a real tournament. The
 * table at the end pairs a title with a plain function, and each call of that function creates a
 * new widget. Machine data is looked up during that call, not when the table is set up, so the
 * game data must be available by then.
 */
#include "Slots/App/Test/TournamentSamples.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Tournament/SlotsActiveTournamentWidget.h"
#include "Slots/App/View/Tournament/SlotsTournamentCompletedRemind.h"
#include "Slots/App/View/Tournament/SlotsTournamentNoCredits.h"
#include "Slots/App/View/Tournament/SlotsTournamentTimeOver.h"

namespace slots {

namespace {

constexpr const char* MACHINE = "casinoegypt";

SlotsMachineInfo machine() {
    const SlotsMachineInfo* info = gameData().getMachineInfoByName(MACHINE);
    // A name that the game data doesn't know gives default values, so a sample can still be built.
    return info ? *info : SlotsMachineInfo{};
}

CurrentTournament tournament() {
    CurrentTournament tournament;
    tournament.currentRaceTypeName = "Sit & Go";
    return tournament;
}

host::SlotsCurrentGameEndMessage end() {
    return {.machineId = 1,
            .roomName = "",
            .name = tournament().currentRaceTypeName,
            .score = 1,
            .ranking = 2,
            .prize = 3};
}

Ref<Node> chipNeeded() {
    return create<SlotsChipNeeded>(99, 999);
}
Ref<Node> noCredits() {
    CurrentTournament played = tournament();
    // tournament() returns a new value each time, so this prize doesn't show up in the other
    // samples.
    played.tournamentTopPrize = 99;
    return create<SlotsTournamentNoCredits>(MACHINE, played, 999);
}
Ref<Node> activeTournament() {
    const SlotsMachineInfo* first = gameData().getMachineInfoById(1);
    // Falls back to default values if no machine has id 1, as machine() does for its name.
    return create<SlotsActiveTournamentWidget>(first ? *first : SlotsMachineInfo{},
                                               tournament().currentRaceTypeName);
}
Ref<Node> completedRemind() {
    return create<SlotsTournamentCompletedRemind>(end(), machine().machineShowName, machine().iconPath);
}
Ref<Node> timeOver() {
    return create<SlotsTournamentTimeOver>(end());
}

}  // namespace

// The header declares the same array size, so a sixth sample needs the number changed in both
// places.
const std::array<TournamentSample, 5> TOURNAMENT_SAMPLES{{{"Chip Needed", chipNeeded},
                                                          {"tour no Credits", noCredits},
                                                          {"tour active", activeTournament},
                                                          {"tour end remind", completedRemind},
                                                          {"tour time over", timeOver}}};

}  // namespace slots
