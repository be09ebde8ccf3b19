#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A stack of chips that differ only by colour, with at most five chips of each.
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
        std::function<void(Node& group)> callback = {};  // called for each group that arrives
    };

    void init() override;

    void addChip(int number, ChipColor color, bool isVisible = true);
    void makeDouble();
    // Moves one colour to the bottom of the stack, and hides the others or shows them above it.
    void showByOneColor(ChipColor color, bool hidesOthers);
    Ref<ColorChipView> getCopy() const;
    // Returns the groups from the bottom of the stack to its top.
    const std::vector<Group>& getColorGroup() const { return colorGroup_; }
    // Logs the content of the stack.
    void getInfo() const;

    // Removes all chips. Colours with a target fly there, the others disappear. The list of groups is kept.
    void flyByColor(const std::map<ChipColor, Target>& targets, Node& parent);
    // Removes one colour from the stack. Its chips fly to the target if it has a position.
    void flyByOneColor(ChipColor color, const Target& target, Node& parent);

  private:
    void rebuild(const std::vector<Group>& groups);
    void generateChipView(const Group& group, Node& parent);
    Ref<Node> flyingGroup(const Group& group, Node& parent);

    std::vector<Group> colorGroup_;
    int chipCount_ = 0;  // determines the height of the stack
};

}  // namespace slots
