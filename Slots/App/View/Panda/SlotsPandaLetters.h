#pragma once

#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The word that is collected on the reels, one letter a column. A result tells for each column the cell of
// its letter, counted from 0 row by row; below 0 there is none.
namespace SlotsPandaLetters {

inline constexpr int COUNT = 5;

const char* picture(int column);

// A symbol that brings its letter along. Its number is that of the symbol, followed by the letter's.
struct SymbolWithLetter {
    int id = 0;
    int symbol = 0;
    int column = 0;
};
inline constexpr SymbolWithLetter SYMBOLS_WITH_LETTER[] = {{45, 4, 1}, {213, 2, 5}};

// The cell of the column's letter, nothing unless the list is whole and the cell stands in that column.
std::optional<Cell> cellOf(const std::vector<int>& letters, int column, int rows);
// Every column up to this one has its letter: the word may still be completed.
bool canCompleteWord(const std::vector<int>& letters, int column);
// The symbols under the letters, each once, in ascending order.
std::vector<int> symbolsUnder(const std::vector<int>& letters, const std::vector<int>& result);

}  // namespace SlotsPandaLetters
}  // namespace slots
