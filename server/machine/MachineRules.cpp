#include "server/machine/MachineRules.h"

#include <fmt/format.h>

#include <algorithm>

namespace server {

std::string MachineRules::check(const Machine& machine) const {
    for (std::size_t i = 0; i < machine.lines.size(); ++i) {
        const auto& line = machine.lines[i];
        if (static_cast<int>(line.size()) != machine.columns)
            return fmt::format("line {} has {} cells for {} reels", i + 1, line.size(), machine.columns);
        for (int row : line)
            if (row < 0 || row >= machine.rows)
                return fmt::format("line {} has a cell outside the grid", i + 1);
        const auto here = machine.lines.begin() + static_cast<long>(i);
        if (std::find(machine.lines.begin(), here, line) != here)
            return fmt::format("line {} repeats an earlier line", i + 1);
    }
    for (int count : machine.lineCounts)
        if (count < 1 || count > static_cast<int>(machine.lines.size()))
            return fmt::format("\"BetLineList\" offers {} lines, but \"LineConfig\" has {}", count,
                               machine.lines.size());
    return {};
}

int MachineRules::credits(const Machine& machine, int lines) const {
    const auto& counts = machine.lineCounts;
    return std::find(counts.begin(), counts.end(), lines) == counts.end() ? 0 : lines;
}

PendingFreeSpins MachineRules::resumeSeries(const Machine& machine, FreeSpinSeries& series, Random&) const {
    // A choice that was made is final: choosing again would refill the series. Otherwise the client opens the
    // choice, but only if it is told of at least one free spin.
    const int chosen = choiceNumber(series);
    series.canChoose = chosen == 0 && !choices(machine, series).empty();
    return {std::max(series.left, series.canChoose ? 1 : 0), chosen, {}};
}

}  // namespace server
