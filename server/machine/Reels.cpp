#include "server/machine/Reels.h"

#include <algorithm>

namespace server {

namespace {

struct Run {
    int length;
    int pay;
};

Run bestRun(const Machine& machine, const std::vector<int>& line, const std::vector<int>& grid) {
    auto symbolAt = [&](int column) {
        return grid[static_cast<std::size_t>(column +
                                             line[static_cast<std::size_t>(column)] * machine.columns)];
    };
    int wilds = 0;
    while (wilds < machine.columns && symbolAt(wilds) == machine.wild) ++wilds;
    Run best{wilds, machine.pays[static_cast<std::size_t>(machine.wild)][static_cast<std::size_t>(wilds)]};
    if (wilds == machine.columns) return best;

    int symbol = symbolAt(wilds);
    if (symbol == machine.bonus || symbol == machine.scatter) return best;
    int length = wilds + 1;
    while (length < machine.columns && (symbolAt(length) == symbol || symbolAt(length) == machine.wild))
        ++length;
    int pay = machine.pays[static_cast<std::size_t>(symbol)][static_cast<std::size_t>(length)];
    return pay >= best.pay ? Run{length, pay} : best;
}

}  // namespace

void drawGrid(const Machine& machine, Random& random, const Forced* forced, std::vector<int>& grid) {
    if (forced && !forced->grid.empty()) {
        grid = forced->grid;
        return;
    }
    grid.resize(static_cast<std::size_t>(machine.columns * machine.rows));
    for (int column = 0; column < machine.columns; ++column) {
        const auto& strip = machine.strips[static_cast<std::size_t>(column)];
        int length = static_cast<int>(strip.size());
        int stop = forced && !forced->stops.empty() ? forced->stops[static_cast<std::size_t>(column)] % length
                                                    : random.below(length);
        for (int row = 0; row < machine.rows; ++row) {
            grid[static_cast<std::size_t>(column + row * machine.columns)] =
                strip[static_cast<std::size_t>(stop)];
            if (++stop == length) stop = 0;
        }
    }
}

int countSymbol(const std::vector<int>& grid, int symbol) {
    return static_cast<int>(std::count(grid.begin(), grid.end(), symbol));
}

void payLines(const Machine& machine, const Stake& stake, const std::vector<int>& grid, Spin& spin) {
    for (int line = 0; line < stake.lines; ++line) {
        Run run = bestRun(machine, machine.lines[static_cast<std::size_t>(line)], grid);
        if (run.pay == 0) continue;
        Chips payout = run.pay * stake.bet;
        spin.lines.push_back({line, run.length, payout});
        spin.win += payout;
    }
}

}  // namespace server
