#pragma once

#include "server/Random.h"
#include "server/machine/Bet.h"

namespace server {

// A won bonus game. Everything is decided when it opens; the client only plays it back.
struct BonusGame {
    Bet bet;
    bool isInFreeSpins = false;  // the win goes into the pot of the free spins
    int kind = -1;               // "t" of the protocol, -1 until the game is opened
    Json offer = nullptr;        // {ic, mc}: answer to "playgameb", without t
    Json outcome = nullptr;      // answer to "betgameb"
    Chips win = 0;

    bool isOpened() const { return kind >= 0; }
    void open(int chosenKind, const Machine& machine, Random& random);
    // False: the client could not play this back, since somebody has edited the saved game.
    bool isPlayable() const;

    Json toJson() const;
    static BonusGame fromJson(const Json& json);
};

}  // namespace server
