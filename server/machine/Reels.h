#pragma once

#include "server/Random.h"
#include "server/machine/Spin.h"

namespace server {

// Fills `grid` row by row with what the strips show at one random stop a reel, or with what was forced.
void drawGrid(const Machine& machine, Random& random, const Forced* forced, std::vector<int>& grid);

int countSymbol(const std::vector<int>& grid, int symbol);

// Adds the best run of every played line to `spin`. Runs start on the first reel; the wild stands
// for everything but bonus and scatter, and pays by itself where that is worth more.
void payLines(const Machine& machine, const Stake& stake, const std::vector<int>& grid, Spin& spin);

}  // namespace server
