#pragma once

#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A small stack of chips for an amount: one chip of each denomination that it takes, the largest at the
// bottom. A stack without value is one neutral chip whatever the amount.
class ChipView : public Node {
  public:
    explicit ChipView(bool isNoValue = false) : showValue_(!isNoValue) {}
    void init() override;

    void setChip(Chips amount);
    void addChip(Chips amount) { setChip(chipNumber_ + amount); }
    Chips chipNumber() const { return chipNumber_; }

    // One chip after the other, the top one first; the stack is gone with the last. The parent is the
    // stack's own.
    void fly(Point pos, Node& parent);

    // The denomination of exactly this value.
    static std::optional<Chips> getChipType(Chips value);
    // Denominations, the largest first. Amounts that would be a heap of the largest chip get two others by
    // chance for company.
    static std::vector<Chips> splitChip(Chips amount);

  private:
    void refreshChipView();

    std::vector<Chips> chipGroup_;
    Chips chipNumber_ = 0;
    bool showValue_;
};

}  // namespace slots
