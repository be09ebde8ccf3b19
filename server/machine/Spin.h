#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "server/machine/Bet.h"

namespace server {

struct LineWin {
    int line;
    int run;  // matching symbols from the first reel on
    Chips payout;
};

// Outcome of one spin.
struct Spin {
    std::vector<int> reels;  // symbol grid, or one stop a reel on machines that show strips
    std::vector<LineWin> lines;
    Chips win = 0;  // line wins with all multipliers; the scatter pay is not in it
    Chips scatterWin = 0;
    int freeSpins = 0;
    bool bonusGame = false;
    int jackpotLine = -1;
    std::optional<int> featureMode;
    std::vector<int> featureStrips;

    void clear();
};

// Fields of the spin answer that rooms and tournaments share. `win` is what the player gets for it; a jackpot
// of the room comes besides.
Json describeSpin(const Spin& spin, const Bet& stake, Chips win, bool isDoubled);

// A run of spins that cost nothing. Their wins gather in the pot until the player leaves it.
struct FreeSpinSeries {
    bool open = false;
    int left = 0;
    int played = 0;
    bool canChoose = false;  // the player may choose, and choose again until the next free spin
    Chips totalWin = 0;
    Bet bet;                  // that of the spin that won the series; its free spins pay by it
    std::vector<int> memory;  // what the machine type keeps through a series

    bool isFinished() const { return left == 0 && !canChoose; }
    // How many free spins there are is for the player to say.
    bool awaitsChoice() const { return open && canChoose && left == 0; }

    Json toJson() const;
    static FreeSpinSeries fromJson(const Json& json);
};

struct SpinContext;

// An outcome that a developer asked for.
struct ForcedOutcome {
    std::string name;                                              // of the preset, if it is one
    std::vector<int> grid;                                         // shown as it is
    std::vector<int> stops;                                        // one a reel
    std::function<bool(const Spin&, const SpinContext&)> matches;  // spin until it fits
    bool allowsOtherGrids = false;                                 // shows what they cannot, if need be
    bool jackpot = false;
    bool levelUp = false;
};

}  // namespace server
