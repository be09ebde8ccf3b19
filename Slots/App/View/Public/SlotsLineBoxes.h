#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

struct LineBoxCaption;

// Boxes with the number of lines, which slide in when the player changes it. The left box mirrors the right
// one, for machines that show both. Machines without the box's sprite frame show none.
class SlotsLineBoxes : public Node {
  public:
    void init() override;

    void setNumber(int lines);
    void slide(bool isIn) { isShown_ = isIn; }

    // Return the boxes and their numbers, the left one first; empty without a picture.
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
