/*
 * Lets a tall symbol fill the cell below it by keeping two versions of the drawn grid. spin.reels
 * marks the covered cells and serves the free-spin count, while payGrid repeats the tall symbol
 * there and serves transformSymbols and the line wins. read must run before check and spin, as
 * both rely on its list of tall symbols.
 */
#include "server/machine/TallSymbolRules.h"

#include <fmt/format.h>

#include <algorithm>

#include "server/machine/Reels.h"

namespace server {

namespace {

// Whether the symbol occurs again so close on the strip that both can be visible at once.
bool repeatsInWindow(const std::vector<int>& strip, std::size_t place, int rows) {
    // The strip is a ring, so the search wraps round its end. With three rows it looks one and two
    // places ahead.
    for (std::size_t step = 1; step < static_cast<std::size_t>(rows); ++step)
        if (strip[(place + step) % strip.size()] == strip[place]) return true;
    return false;
}

}  // namespace

void TallSymbolRules::read(const MachineJson& file) {
    for (const MachineJson& shape : file.at("SymbolShapes"))
        if (shape.value("cells", 1) == 2) tallSymbols_.push_back(shape.at("id"));
}

bool TallSymbolRules::isTall(int symbol) const {
    return std::find(tallSymbols_.begin(), tallSymbols_.end(), symbol) != tallSymbols_.end();
}

std::string TallSymbolRules::check(const Machine& machine) const {
    if (tallSymbols_.empty()) return "\"SymbolShapes\" has no symbol with two cells";
    if (!hasScattersOnlyOn(machine, 0, MIN_SCATTERS_FOR_FREE_SPINS - 1))
        return "all of the first three reels need scatters, and no other reel may have any";
    for (int reel = 0; reel < machine.columns; ++reel) {
        const auto& strip = machine.strips[static_cast<std::size_t>(reel)];
        for (std::size_t place = 0; place < strip.size(); ++place) {
            if (strip[place] == machine.scatter && repeatsInWindow(strip, place, machine.rows))
                return fmt::format("reel {} can show two scatters at once", reel + 1);
            // The second symbol would lie in the cell that the first one covers.
            if (isTall(strip[place]) && isTall(strip[(place + 1) % strip.size()]))
                return fmt::format("two tall symbols overlap on reel {}", reel + 1);
        }
    }
    return MachineRules::check(machine);
}

void TallSymbolRules::spin(const SpinContext& context, Spin& spin) const {
    const Machine& machine = context.machine;
    drawGrid(context, spin.reels);
    thread_local std::vector<int> payGrid;  // reused to avoid allocations
    payGrid = spin.reels;
    const auto columns = static_cast<std::size_t>(machine.columns);
    for (std::size_t cell = columns; cell < payGrid.size(); ++cell) {
        // Reads from spin.reels, where a covered cell no longer holds its own symbol. In payGrid
        // the tall symbol just copied would be found again and spread down the whole reel.
        const int above = spin.reels[cell - columns];
        if (!isTall(above)) continue;
        payGrid[cell] = above;
        spin.reels[cell] = COVERED_SYMBOL;
    }
    // Uses the marked grid, so that a scatter behind a tall symbol does not count.
    awardFreeSpins(context, spin.reels, spin);
    transformSymbols(machine, payGrid, spin);
    addLineWins(context, payGrid, spin);
}

}  // namespace server
