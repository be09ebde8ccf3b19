#include "Slots/App/Command/SlotsResponseHandler.h"

#include "Common/Command/ResponseTable.h"
#include "Slots/App/Command/SlotsResponses.h"
#include "Slots/App/SlotsConfig.h"
#include "host/service/GameServiceClientManager.h"

namespace slots {

namespace {

constexpr ResponseEntry RESPONSES[] = {
    {"unlock", responses::handleUnlockMessage},
    {"jackpot", responses::handleJackpotMessage},
    {"bigwin", responses::handleBigwinMessage},
    {"spin", responses::handleSpinResultMessage},
    {"betfreegame", responses::handleSelectFreespinTypeMessage},
    {"levelup", responses::handleSlotsLevelupMessage},
    {"getonlineusers", responses::handleSlotsGetOnlineUsersMessage},
    {"playslots", responses::handleJoinRoomInfoMessage},
    {"leavefreegame", responses::handleLeaveFreeGameMessage},
    {"playrace", responses::handleTournamentPlayMessage},
    {"start", responses::handleTournamentStartMessage},
    {"order", responses::handleTournamentRankWhenPlayingMessage},
    {"getracelevels", responses::handleTournamentLevelMessage},
    {"getracemachines", responses::handleTournamentLevelMachinesMessage},
    {"getraceinfo", responses::handleTournamentMachineInfoMessage},
    {"getracehistory", responses::handleTournamentHistoryListMessage},
    {"getracedetail", responses::handleTournamentHistoryDetailMessage},
    {"playtournament", responses::onHandleTournamentPlayNewMessage},
    {"status", responses::onHandleTournamentPlayNewMessage},
    {"mjackpot", responses::onHandleTournamentMJackpotMessage},
    {"checknew", responses::onHandleTournamentCanNewGame},
    {"playgameb", responses::handleEnterBonusGameSuccessMessage},
    {"betgameb", responses::handleSelectBonusMessage},
    {"leavegameb", responses::handleLeaveBonusGameMessage},
    {"playgamea", responses::handleGuessPokerEnterMessage},
    {"betgamea", responses::handleGuessPokerBetGameMessage},
    {"claimuserjackpot", responses::handleClaimUserJackpotMessage},
    {"getuserlevel", responses::handleGetUserLevelMessage, false},
    {"getjackpotvalues", responses::handleJackpotList, false},
};

}  // namespace

SlotsResponseHandler::SlotsResponseHandler()
    : responses_(host::GameServiceClientManager::sharedInstance().responseHandlerForName(SlotsAppName)) {}

void SlotsResponseHandler::registerPlayHandlers() {
    registerResponses(*responses_, RESPONSES);
}

void SlotsResponseHandler::unregisterPlayHandlers() {
    unregisterResponses(*responses_, RESPONSES);
}

}  // namespace slots
