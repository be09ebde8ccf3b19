#pragma once

#include "Common/Command/Fields.h"

// One function a response: reads the table, keeps what outlives it in the session or the game data, and
// posts the message. A response that lacks what the server always sends is dropped whole, and its
// command counts as refused: listeners could do nothing sensible with half of it.
namespace slots::responses {

// normal play
void handleUnlockMessage(const Fields&);
void handleJackpotMessage(const Fields&);
void handleBigwinMessage(const Fields&);
void handleSpinResultMessage(const Fields&);
void handleSelectFreespinTypeMessage(const Fields&);
void handleSlotsLevelupMessage(const Fields&);
void handleSlotsGetOnlineUsersMessage(const Fields&);
void handleJoinRoomInfoMessage(const Fields&);
void handleLeaveFreeGameMessage(const Fields&);

// tournaments
void handleTournamentPlayMessage(const Fields&);
void handleTournamentStartMessage(const Fields&);
void handleTournamentRankWhenPlayingMessage(const Fields&);
void handleTournamentLevelMessage(const Fields&);
void handleTournamentLevelMachinesMessage(const Fields&);
void handleTournamentMachineInfoMessage(const Fields&);
void handleTournamentHistoryListMessage(const Fields&);
void handleTournamentHistoryDetailMessage(const Fields&);
void onHandleTournamentPlayNewMessage(const Fields&);
void onHandleTournamentMJackpotMessage(const Fields&);
void onHandleTournamentCanNewGame(const Fields&);

// bonus games, double-up, jackpots and levels
void handleEnterBonusGameSuccessMessage(const Fields&);
void handleSelectBonusMessage(const Fields&);
void handleLeaveBonusGameMessage(const Fields&);
void handleGuessPokerEnterMessage(const Fields&);
void handleGuessPokerBetGameMessage(const Fields&);
void handleClaimUserJackpotMessage(const Fields&);
// These two post their message without a table as well: screens wait for it.
void handleGetUserLevelMessage(const Fields&);
void handleJackpotList(const Fields&);

}  // namespace slots::responses
