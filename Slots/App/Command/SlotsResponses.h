#pragma once

#include "Common/Command/Fields.h"

// One function a response: reads the table, keeps what outlives it in the session or the game data, and
// posts the message. A response that lacks what the server always sends is dropped whole, and its
// command counts as refused: listeners could do nothing sensible with half of it.
namespace slots::responses {

// normal play
void unlock(const Fields&);
void jackpot(const Fields&);
void bigwin(const Fields&);
void spin(const Fields&);
void betfreegame(const Fields&);
void levelup(const Fields&);
void getonlineusers(const Fields&);
void playslots(const Fields&);
void leavefreegame(const Fields&);

// tournaments
void playrace(const Fields&);
void start(const Fields&);
void order(const Fields&);
void getracelevels(const Fields&);
void getracemachines(const Fields&);
void getraceinfo(const Fields&);
void getracehistory(const Fields&);
void getracedetail(const Fields&);
void playtournament(const Fields&);
void mjackpot(const Fields&);
void checknew(const Fields&);

// bonus games, double-up, jackpots and levels
void playgameb(const Fields&);
void betgameb(const Fields&);
void leavegameb(const Fields&);
void playgamea(const Fields&);
void betgamea(const Fields&);
void claimuserjackpot(const Fields&);
// These two post their message without a table as well: screens wait for it.
void getuserlevel(const Fields&);
void getjackpotvalues(const Fields&);

}  // namespace slots::responses
