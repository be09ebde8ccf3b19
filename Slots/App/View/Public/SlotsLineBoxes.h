#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

struct LineBoxCaption;

// Boxes with the number of lines, which slide in when the player changes it. The left box mirrors the right
// one and is hidden unless the machine shows both.
class SlotsLineBoxes : public Node {
  public:
    void init() override;

    void setNumber(int lines);
    void slide(bool isIn) { isShown_ = isIn; }

    // Return the boxes and their numbers, the left one first.
    const std::vector<Ref<Sprite>>& boxes() const { return boxes_; }
    const std::vector<Ref<Label>>& numbers() const { return numbers_; }

  private:
    void moveLineBox(double dt);
    Ref<Sprite> makeBox();
    static void addCaption(Sprite& box, const LineBoxCaption& caption);

    std::vector<Ref<Sprite>> boxes_;
    std::vector<Ref<Label>> numbers_;
    bool isShown_ = false;
};

}  // namespace slots
