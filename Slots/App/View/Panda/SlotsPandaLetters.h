#pragma once

#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Functions for the word that is collected on the reels, one letter per column. A result lists the cell of
// each column's letter, counted from 0 row by row. Negative values mean no letter.
namespace SlotsPandaLetters {

inline constexpr int COUNT = 5;

const char* picture(int column);

// Symbol that has a letter of its own. Its id is the symbol's number followed by the number of the letter's
// picture: 213 is symbol 2 with "Slots_13.png".
struct SymbolWithLetter {
    int id = 0;
    int symbol = 0;
    int column = 0;
};
inline constexpr SymbolWithLetter SYMBOLS_WITH_LETTER[] = {{45, 4, 1}, {213, 2, 5}};

// Returns the cell of the column's letter. Returns nothing if the column has none or the list is invalid.
std::optional<Cell> cellOf(const std::vector<int>& letters, int column, int rows);
// Whether every column up to this one has its letter, so that the word may still be completed.
bool canCompleteWord(const std::vector<int>& letters, int column);
// Returns the symbols that carry the letters, in ascending order and without duplicates.
std::vector<int> symbolsUnder(const std::vector<int>& letters, const std::vector<int>& result);

}  // namespace SlotsPandaLetters
}  // namespace slots
