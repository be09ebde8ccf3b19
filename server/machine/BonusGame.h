#pragma once

#include "server/Random.h"
#include "server/machine/Bet.h"

namespace server {

// A bonus game that the player has won. Its outcome is drawn when it opens; the client only plays it back.
struct BonusGame {
    Bet bet;
    bool isInFreeSpins = false;  // the win is added to the free-spin series if that is still open
    int kind = -1;               // kind of game (field "t"), -1 until it is opened
    Json offer = nullptr;        // fields of the response to "playgameb", except kind and bet
    Json outcome = nullptr;      // fields of the response to "betgameb"
    Chips win = 0;

    bool isOpened() const { return kind >= 0; }
    void open(int chosenKind, const Machine& machine, Random& random);
    // Whether the client can play this game back; saved games may be damaged or edited.
    bool isPlayable() const;

    Json toJson() const;
    static BonusGame fromJson(const Json& json);
};

}  // namespace server
