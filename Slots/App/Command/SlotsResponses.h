#pragma once

#include "Common/Command/Fields.h"

// Handlers of the server's responses. They read the fields, store lasting values, and post messages. A
// response without all required fields is ignored, and its command fails.
namespace slots::responses {

// ---- play ----
void handleUnlockMessage(const Fields&);
void handleJackpotMessage(const Fields&);
void handleBigwinMessage(const Fields&);
void handleSpinResultMessage(const Fields&);
void handleSelectFreespinTypeMessage(const Fields&);
void handleSlotsLevelupMessage(const Fields&);
void handleSlotsGetOnlineUsersMessage(const Fields&);
void handleJoinRoomInfoMessage(const Fields&);
void handleLeaveFreeGameMessage(const Fields&);

// ---- tournaments ----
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

// ---- bonus games, double-up, jackpots and levels ----
void handleEnterBonusGameSuccessMessage(const Fields&);
void handleSelectBonusMessage(const Fields&);
void handleLeaveBonusGameMessage(const Fields&);
void handleGuessPokerEnterMessage(const Fields&);
void handleGuessPokerBetGameMessage(const Fields&);
void handleClaimUserJackpotMessage(const Fields&);
// The next two functions post their message even without fields, because screens wait for it.
void handleGetUserLevelMessage(const Fields&);
void handleJackpotList(const Fields&);

}  // namespace slots::responses
