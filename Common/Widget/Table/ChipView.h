#pragma once

#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A small stack of chips for an amount, the largest at the bottom. With `isNoValue`, the stack is one neutral
// chip for every amount.
class ChipView : public Node {
  public:
    explicit ChipView(bool isNoValue = false) : showValue_(!isNoValue) {}
    void init() override;

    void setChip(Chips amount);
    void addChip(Chips amount) { setChip(chipNumber_ + amount); }
    Chips chipNumber() const { return chipNumber_; }

    // Moves the chips away one after another, the top one first, and removes the stack after the last.
    // `parent` must be the parent of the stack.
    void fly(Point pos, Node& parent);

    // Returns the denomination with exactly this value, or nothing.
    static std::optional<Chips> getChipType(Chips value);
    // Returns the denominations for an amount, the largest first. Very high amounts are shown as the largest
    // chip and two random others.
    static std::vector<Chips> splitChip(Chips amount);

  private:
    void refreshChipView();

    std::vector<Chips> chipGroup_;
    Chips chipNumber_ = 0;
    bool showValue_;
};

}  // namespace slots
