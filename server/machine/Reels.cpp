#include "server/machine/Reels.h"

#include <algorithm>

namespace server {

namespace {

struct Run {
    int length;
    int pay;
};

bool isOrdinary(const Machine& machine, int symbol) {
    const bool opensGame = symbol == machine.bonus && machine.minBonusSymbols > 0;
    return !opensGame && symbol != machine.scatter;
}

// Returns the best run on a line. `extraWilds` are symbols that also replace others.
Run bestRun(const Machine& machine, const std::vector<int>& line, const std::vector<int>& grid,
            const std::vector<int>& extraWilds) {
    auto symbolAt = [&](int column) {
        return grid[static_cast<std::size_t>(column +
                                             line[static_cast<std::size_t>(column)] * machine.columns)];
    };
    auto pay = [&](int symbol, int length) {
        return machine.pays[static_cast<std::size_t>(symbol)][static_cast<std::size_t>(length)];
    };
    auto isWild = [&](int symbol) {
        return symbol == machine.wild || std::ranges::find(extraWilds, symbol) != extraWilds.end();
    };
    int wilds = 0;
    while (wilds < machine.columns && isWild(symbolAt(wilds))) ++wilds;
    Run best{wilds, 0};
    for (int column = 0; column < wilds; ++column) {
        const int symbol = symbolAt(column);
        const bool standsForAny = symbol == machine.wild && pay(symbol, wilds) == 0;
        best.pay = std::max(best.pay, standsForAny ? maxSymbolPay(machine, wilds) : pay(symbol, wilds));
    }
    if (wilds == machine.columns) return best;

    const int symbol = symbolAt(wilds);
    if (!isOrdinary(machine, symbol)) return best;
    int length = wilds + 1;
    while (length < machine.columns && (symbolAt(length) == symbol || isWild(symbolAt(length)))) ++length;
    return pay(symbol, length) >= best.pay ? Run{length, pay(symbol, length)} : best;
}

}  // namespace

void drawStops(const SpinContext& context, const Strips& strips, std::vector<int>& stops) {
    const bool forced = context.forced && context.forced->stops.size() == strips.size();
    stops.resize(strips.size());
    for (std::size_t reel = 0; reel < strips.size(); ++reel) {
        const int length = static_cast<int>(strips[reel].size());
        stops[reel] = forced ? context.forced->stops[reel] % length : context.random.below(length);
    }
}

void fillGridFromStops(const Strips& strips, const std::vector<int>& stops, int rows,
                       std::vector<int>& grid) {
    const std::size_t columns = strips.size();
    grid.resize(columns * static_cast<std::size_t>(rows));
    for (std::size_t column = 0; column < columns; ++column) {
        const auto& strip = strips[column];
        auto place = static_cast<std::size_t>(stops[column]);
        for (std::size_t cell = column; cell < grid.size(); cell += columns) {
            grid[cell] = strip[place];
            if (++place == strip.size()) place = 0;
        }
    }
}

void drawGrid(const SpinContext& context, std::vector<int>& grid) {
    if (context.forced && !context.forced->grid.empty()) {
        grid = context.forced->grid;
        return;
    }
    thread_local std::vector<int> stops;  // reused to avoid allocations
    drawStops(context, context.machine.strips, stops);
    fillGridFromStops(context.machine.strips, stops, context.machine.rows, grid);
}

int countSymbol(const std::vector<int>& grid, int symbol) {
    return static_cast<int>(std::count(grid.begin(), grid.end(), symbol));
}

bool isSymbolOnReel(const Machine& machine, const std::vector<int>& grid, int reel, int symbol) {
    for (auto cell = static_cast<std::size_t>(reel); cell < grid.size();
         cell += static_cast<std::size_t>(machine.columns))
        if (grid[cell] == symbol) return true;
    return false;
}

int scatterRun(const Machine& machine, const std::vector<int>& grid) {
    int run = 0;
    while (run < machine.columns && isSymbolOnReel(machine, grid, run, machine.scatter)) ++run;
    return run;
}

bool hasScattersOnlyOn(const Machine& machine, int first, int last) {
    for (int reel = 0; reel < machine.columns; ++reel) {
        const auto& strip = machine.strips[static_cast<std::size_t>(reel)];
        if ((countSymbol(strip, machine.scatter) > 0) != (reel >= first && reel <= last)) return false;
    }
    return true;
}

bool hasWildOnFirstReel(const Machine& machine) {
    return countSymbol(machine.strips.front(), machine.wild) > 0;
}

bool awardFreeSpins(const SpinContext& context, const std::vector<int>& grid, Spin& spin) {
    if (countSymbol(grid, context.machine.scatter) < MIN_SCATTERS_FOR_FREE_SPINS) return false;
    spin.freeSpins = context.machine.freeSpins;
    spin.scatterWin = context.machine.scatterPay * context.bet.total;
    return true;
}

int maxSymbolPay(const Machine& machine, int length) {
    int most = 0;
    for (int symbol = 0; symbol < machine.symbolCount; ++symbol) {
        if (symbol == machine.wild || !isOrdinary(machine, symbol)) continue;
        const auto& pays = machine.pays[static_cast<std::size_t>(symbol)];
        most = std::max(most, pays[static_cast<std::size_t>(length)]);
    }
    return most;
}

void addLineWins(const SpinContext& context, const std::vector<int>& grid, Spin& spin,
                 const std::vector<int>& extraWilds) {
    for (int line = 0; line < context.bet.lines; ++line) {
        const auto& cells = context.machine.lines[static_cast<std::size_t>(line)];
        const Run run = bestRun(context.machine, cells, grid, extraWilds);
        if (run.pay == 0) continue;
        Chips payout = run.pay * context.bet.lineBet;
        spin.lines.push_back({line, run.length, payout});
        spin.win += payout;
    }
}

void multiplyWins(int factor, Spin& spin) {
    for (LineWin& line : spin.lines) line.payout *= factor;
    spin.win *= factor;
}

}  // namespace server
