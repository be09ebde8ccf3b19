#pragma once

#include "server/machine/MachineRules.h"

namespace server {

using Strips = std::vector<std::vector<int>>;

// One random stop a reel, or the forced ones.
void drawStops(const SpinContext& context, const Strips& strips, std::vector<int>& stops);

// The symbols that the strips show at these stops, row by row.
void fillGridFromStops(const Strips& strips, const std::vector<int>& stops, int rows, std::vector<int>& grid);

// Fills `grid` row by row with what the machine's strips show, or with what was forced.
void drawGrid(const SpinContext& context, std::vector<int>& grid);

inline constexpr int MIN_SCATTERS_FOR_FREE_SPINS = 3;

// Free spins and the scatters' pay, when enough of them show.
bool awardFreeSpins(const SpinContext& context, const std::vector<int>& grid, Spin& spin);

int countSymbol(const std::vector<int>& grid, int symbol);

bool isSymbolOnReel(const Machine& machine, const std::vector<int>& grid, int reel, int symbol);

// Reels that show a scatter, from the first one to the first without.
int scatterRun(const Machine& machine, const std::vector<int>& grid);

// What the client relies on when it slows reels down: these reels hold scatters, each of them, and no other.
bool hasScattersOnlyOn(const Machine& machine, int first, int last);

bool hasWildOnFirstReel(const Machine& machine);

// What a run of the dearest symbol for which a wild can stand pays, times the bet per line.
int maxSymbolPay(const Machine& machine, int length);

// Adds the best run of every played line to `spin`. Runs start on the first reel; the wild, where
// there is one, stands for everything but bonus and scatter, and pays by itself where that is worth more.
// Symbols that are wild besides remain what they are: a run of them pays as the dearest that stands in it,
// one with the wild in it as the dearest of all.
void addLineWins(const SpinContext& context, const std::vector<int>& grid, Spin& spin,
                 const std::vector<int>& extraWilds = {});

// All line wins times `factor`.
void multiplyWins(int factor, Spin& spin);

}  // namespace server
