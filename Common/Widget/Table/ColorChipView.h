#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A stack of chips that differ by colour only, at most five of each.
class ColorChipView : public Node {
  public:
    enum class ChipColor { red, green, blue, yellow, purple };

    struct Group {
        int number = 0;
        ChipColor color = ChipColor::red;
        bool isVisible = true;
        bool operator==(const Group&) const = default;
    };
    struct Target {
        std::optional<Point> pos = {};
        std::function<void(Node& group)> callback = {};  // for each group that arrives
    };

    void init() override;

    void addChip(int number, ChipColor color, bool isVisible = true);
    void makeDouble();
    // That colour goes to the bottom; the others are hidden, or shown above it.
    void showByOneColor(ChipColor color, bool hidesOthers);
    Ref<ColorChipView> getCopy() const;
    // In the order in which they were added.
    const std::vector<Group>& getColorGroup() const { return colorGroup_; }
    // Writes it to the log.
    void getInfo() const;

    // Clears the table: colours without a target just vanish. The record stays, and goes on counting.
    void flyByColor(const std::map<ChipColor, Target>& targets, Node& parent);
    // Takes one colour out of the stack, in flight if there is a place to fly to.
    void flyByOneColor(ChipColor color, const Target& target, Node& parent);

  private:
    void rebuild(const std::vector<Group>& groups);
    void generateChipView(const Group& group, Node& parent);
    Ref<Node> flyingGroup(const Group& group, Node& parent);

    std::vector<Group> colorGroup_;
    int chipCount_ = 0;  // the height of the stack
};

}  // namespace slots
