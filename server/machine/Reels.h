#pragma once

#include "server/machine/MachineRules.h"

namespace server {

using Strips = std::vector<std::vector<int>>;

// Draws one random stop per reel, or takes the forced ones.
void drawStops(const SpinContext& context, const Strips& strips, std::vector<int>& stops);

// Fills `grid` row by row with the symbols that the strips show at these stops.
void fillGridFromStops(const Strips& strips, const std::vector<int>& stops, int rows, std::vector<int>& grid);

// Fills `grid` row by row with the symbols at random or forced stops of the machine's strips, or with the
// forced grid.
void drawGrid(const SpinContext& context, std::vector<int>& grid);

inline constexpr int MIN_SCATTERS_FOR_FREE_SPINS = 3;

// Adds free spins and the scatter pay to `spin` if enough scatters show. Returns whether they do.
bool awardFreeSpins(const SpinContext& context, const std::vector<int>& grid, Spin& spin);

int countSymbol(const std::vector<int>& grid, int symbol);

bool isSymbolOnReel(const Machine& machine, const std::vector<int>& grid, int reel, int symbol);

// Returns the number of consecutive reels with a scatter, from the first reel on.
int scatterRun(const Machine& machine, const std::vector<int>& grid);

// Whether exactly the reels from `first` to `last` have scatters. The client relies on it when it slows reels
// down.
bool hasScattersOnlyOn(const Machine& machine, int first, int last);

bool hasWildOnFirstReel(const Machine& machine);

// Returns the highest pay for a run of a symbol that a wild can replace, times the line bet.
int maxSymbolPay(const Machine& machine, int length);

// Adds the best run of each played line to `spin`. Runs start on the first reel. The wild replaces all
// symbols except scatters and those that open a bonus game, and pays by itself if that is more.
//
// `extraWilds` are symbols that also replace others. A run of wilds alone pays as the best of them, where a
// wild without a pay of its own counts as the best symbol of the machine.
void addLineWins(const SpinContext& context, const std::vector<int>& grid, Spin& spin,
                 const std::vector<int>& extraWilds = {});

// Multiplies all line wins.
void multiplyWins(int factor, Spin& spin);

}  // namespace server
