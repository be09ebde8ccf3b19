/*
 * Shows the machine and type of the running tournament and lets the player leave or continue.
 * Continuing only removes the pop-up, while the leave button and the back key both go through
 * leaveTournament, which also posts the message for returning to the hall.
 */
#include "Slots/App/View/Tournament/SlotsActiveTournamentWidget.h"

#include "Common/Messages.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"
#include "host/HostEvents.h"

namespace slots {
namespace {

// Whether the player can still spin. Only then can they return to the tournament from the lobby.
bool canPlayOn() {
    const auto* const race = currentTournament();
    // Credits below the bet are enough if spins are left: 50 credits at a bet of 100 still count
    // with one free spin or retrigger. Without a current tournament, the answer is yes.
    return !race || race->tournamentCredits >= state().getTotalBet() || state().freeSpinCount() > 0 ||
           state().retriggerCount() > 0;
}

}  // namespace

void SlotsActiveTournamentWidget::init() {
    BaseGameView::init();
    setSize(screenSize());
    setTouchEnabled(true);
    const auto background = need(*addTournamentLayout(*this, "ActiveTournamentWidget"), "background");
    showTournamentMachine(*background, machine_, MAX_TOURNAMENT_MACHINE_NAME_BYTES);
    need<Label>(*background, "type")->setText(typeName_);
    need(*background, "hint")->setVisible(canPlayOn());
    const auto leave = need<Button>(*background, "leave");
    leave->onTap([this] { leaveTournament(); });
    leave->setCostly(true);
    need<Button>(*background, "continue")->onTap([this] { remove(); });
    onBackKey(*this, [this] { leaveTournament(); });
    // If the game ends while the pop-up is open, the question no longer applies, so it closes
    // without leaving through leaveTournament.
    listen<host::SlotsCurrentGameEndMessage>(host::events(), [this](const auto&) { remove(); });
}

void SlotsActiveTournamentWidget::leaveTournament() {
    remove();
    post(BackToSlotsSmallHallSceneInC{});
}

}  // namespace slots
