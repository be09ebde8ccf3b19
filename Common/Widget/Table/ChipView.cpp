/*
 * Shows an amount of chips as a small stack and can send the stack flying to a point. setChip
 * stores the amount and, unless the stack is neutral, refreshChipView splits it into chipGroup_
 * and rebuilds the sprites. fly() uses up chipGroup_: it replaces the stack's own sprites with new
 * ones in the parent and removes the stack when the bottom chip arrives.
 */
#include "Common/Widget/Table/ChipView.h"

#include <algorithm>
#include <array>

namespace slots {
namespace {

constexpr std::array<Chips, 12> CHIP_TYPES{1, 5, 10, 25, 50, 100, 500, 1000, 5000, 10000, 50000, 100000};
// From 300000 on, splitChip picks random chips, so setting the same amount again can change the
// picture.
constexpr Chips MIN_RANDOM_STACK = 3 * CHIP_TYPES.back();
constexpr float CHIP_SCALE = 0.7F;
constexpr double CHIP_INTERVAL_SECONDS = 0.2;

std::string getChipImageName(Chips value) {
    return "Common/ChipSmall/chip_" + std::to_string(value) + ".png";
}

Point placeInStack(std::size_t index) {
    return Point{0.5F, 2} * static_cast<float>(index + 1);
}

// Returns the largest chip and two random others.
std::vector<Chips> randomChip() {
    const auto any = [] {
        // Ends at index 10, one before the largest chip, so that chip cannot come twice. The two
        // random chips may be equal.
        const int place = Engine::get().random().whole(0, static_cast<int>(CHIP_TYPES.size()) - 2);
        return CHIP_TYPES.at(static_cast<std::size_t>(place));
    };
    return {CHIP_TYPES.back(), any(), any()};
}

std::vector<Chips> splitNormalChip(Chips amount) {
    std::vector<Chips> chips;
    for (auto type = CHIP_TYPES.rbegin(); type != CHIP_TYPES.rend() && amount > 0; ++type) {
        if (amount >= *type) chips.push_back(*type);
        // The remainder drops further chips of the same type, so each type appears at most once:
        // 730 gives 500, 100, 25 and 5. An amount of zero or less gives no chips.
        amount %= *type;
    }
    return chips;
}

}  // namespace

void ChipView::init() {
    setScale(CHIP_SCALE);
    setCascadeOpacity(true);
    if (!showValue_) add(create<Sprite>("Common/ChipSmall/chip_novalue.png"));
}

void ChipView::setChip(Chips amount) {
    chipNumber_ = amount;
    if (showValue_) refreshChipView();
}

void ChipView::refreshChipView() {
    // The sprites are rebuilt from scratch, so chips of the former amount don't remain.
    removeChildren();
    chipGroup_ = splitChip(chipNumber_);
    for (std::size_t i = 0; i < chipGroup_.size(); ++i)
        add(create<Sprite>(getChipImageName(chipGroup_[i])))->setPosition(placeInStack(i));
}

std::optional<Chips> ChipView::getChipType(Chips value) {
    const auto found = std::ranges::find(CHIP_TYPES, value);
    return found == CHIP_TYPES.end() ? std::nullopt : std::optional(*found);
}

std::vector<Chips> ChipView::splitChip(Chips amount) {
    return amount >= MIN_RANDOM_STACK ? randomChip() : splitNormalChip(amount);
}

void ChipView::fly(Point pos, Node& parent) {
    if (wasRemoved() || chipGroup_.empty()) return;
    removeChildren();
    for (std::size_t i = 0; i < chipGroup_.size(); ++i) {
        const auto chip = parent.add(create<Sprite>(getChipImageName(chipGroup_[i])), z());
        // The sprite is now a child of `parent`, so the stack's own position is added to the
        // chip's place.
        chip->setPosition(position() + placeInStack(i));
        // The top chip has the highest index and starts at once. With three chips, the bottom one
        // waits 0.4 seconds.
        const double wait = CHIP_INTERVAL_SECONDS * static_cast<double>(chipGroup_.size() - 1 - i);
        const auto arrived =
            i == 0 ? act::call(guarded(this, [](ChipView& stack) { stack.remove(); })) : act::delay(0);
        chip->run(act::sequence({act::delay(wait), act::moveTo(0.5, pos), arrived, act::removeSelf()}));
    }
    chipGroup_.clear();  // so that a second flight doesn't show the same chips again
}

}  // namespace slots
