#include "Slots/App/View/Panda/SlotsPandaLetters.h"

#include <algorithm>
#include <set>

namespace slots::SlotsPandaLetters {

const char* picture(int column) {
    constexpr const char* pictures[COUNT] = {"Slots_5.png", "Slots_6.png", "Slots_7.png", "Slots_8.png",
                                             "Slots_13.png"};
    return pictures[std::clamp(column, 1, COUNT) - 1];
}

std::optional<Cell> cellOf(const std::vector<int>& letters, int column, int rows) {
    if (letters.size() != COUNT || column < 1 || column > COUNT) return std::nullopt;
    const int index = nth(letters, column);
    if (index < 0 || index % COUNT != column - 1 || index / COUNT >= rows) return std::nullopt;
    return Cell{column, index / COUNT + 1};
}

bool canCompleteWord(const std::vector<int>& letters, int column) {
    const auto end = letters.begin() + std::min<long>(column, static_cast<long>(letters.size()));
    return static_cast<int>(letters.size()) >= column &&
           std::all_of(letters.begin(), end, [](int cell) { return cell >= 0; });
}

std::vector<int> symbolsUnder(const std::vector<int>& letters, const std::vector<int>& result) {
    std::set<int> symbols;
    for (const int cell : letters) {
        if (cell >= 0 && cell < static_cast<int>(result.size()))
            symbols.insert(result[static_cast<std::size_t>(cell)]);
    }
    return {symbols.begin(), symbols.end()};
}

}  // namespace slots::SlotsPandaLetters
