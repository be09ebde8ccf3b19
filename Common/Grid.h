#pragma once

#include <cstddef>
#include <utility>
#include <vector>

namespace slots {

// A cell of the reels. Columns and rows start at 1, and row 1 is the top row.
struct Cell {
    int col = 0;
    int row = 0;
    bool operator==(const Cell&) const = default;
};

// Returns an element of a list whose numbers start at 1.
template <class List>
decltype(auto) nth(List&& list, int number) {
    return list[static_cast<std::size_t>(number - 1)];
}

// Values by cell, stored row by row as the server sends them.
template <class T>
class Grid {
  public:
    Grid() = default;
    Grid(int columns, int rows, T value = {})
        : columns_(columns), rows_(rows), items_(static_cast<std::size_t>(columns * rows), value) {}

    int columns() const { return columns_; }
    int rows() const { return rows_; }

    // Returns null outside the grid.
    T* find(Cell cell) { return const_cast<T*>(std::as_const(*this).find(cell)); }
    const T* find(Cell cell) const {
        const bool isInside = cell.col >= 1 && cell.col <= columns_ && cell.row >= 1 && cell.row <= rows_;
        return isInside ? &items_[index(cell)] : nullptr;
    }

    auto begin() { return items_.begin(); }
    auto end() { return items_.end(); }
    auto begin() const { return items_.begin(); }
    auto end() const { return items_.end(); }

  private:
    std::size_t index(Cell cell) const {
        return static_cast<std::size_t>(cell.col - 1 + (cell.row - 1) * columns_);
    }

    int columns_ = 0;
    int rows_ = 0;
    std::vector<T> items_;
};

}  // namespace slots
