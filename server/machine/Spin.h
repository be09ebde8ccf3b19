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
    std::vector<int> reels;  // grid of symbols, or one stop per reel if the client shows strips
    std::vector<LineWin> lines;
    Chips win = 0;  // with the machine's multipliers, without the scatter pay
    Chips scatterWin = 0;
    int freeSpins = 0;
    bool bonusGame = false;
    int jackpotLine = -1;
    std::optional<int> featureMode;
    std::vector<int> featureStrips;

    void clear();
};

// Returns the fields of a spin response that rooms and tournaments share. `win` excludes a room jackpot.
Json describeSpin(const Spin& spin, const Bet& bet, Chips win, bool isDoubled);

// A free-spin series. In normal play, its wins are collected in `totalWin` and paid at the end.
struct FreeSpinSeries {
    bool open = false;
    int left = 0;
    int played = 0;
    bool canChoose = false;  // the choice can change until the next free spin
    Chips totalWin = 0;
    Bet bet;                  // of the spin that won the series, also used for its free spins
    std::vector<int> memory;  // data that the machine type keeps during the free spins

    bool isFinished() const { return left == 0 && !canChoose; }
    // Whether the series can't go on before the player chooses, which also sets the number of free spins.
    bool awaitsChoice() const { return open && canChoose && left == 0; }

    Json toJson() const;
    static FreeSpinSeries fromJson(const Json& json);
};

struct SpinContext;

// An outcome that a developer forces.
struct ForcedOutcome {
    std::string name;        // of the preset, "" = none
    std::vector<int> grid;   // replaces the grid that the strips would show
    std::vector<int> stops;  // one per reel
    std::function<bool(const Spin&, const SpinContext&)> matches;  // other spins are repeated, up to a limit
    bool allowsOtherGrids = false;                                 // may use grids that the strips can't show
    bool jackpot = false;
    bool levelUp = false;
};

}  // namespace server
