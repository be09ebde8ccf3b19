#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

struct LineBoxCaption;

// A box with the number of lines slides in from the right while the player changes it. The left one mirrors
// it, for machines that show both. Machines whose sheet has no box show none.
class SlotsLineBoxes : public Node {
  public:
    void init() override;

    // Called by the game view.
    void moveLineBox(double dt);
    void setNumber(int lines);
    void slide(bool isIn) { isShown_ = isIn; }

    // One each side, the left one first; none without a picture. For what only one machine adds to them.
    const std::vector<Ref<Sprite>>& boxes() const { return boxes_; }
    const std::vector<Ref<Label>>& numbers() const { return numbers_; }

  private:
    Ref<Sprite> makeBox();
    static void addCaption(Sprite& box, const LineBoxCaption& caption);

    std::vector<Ref<Sprite>> boxes_;
    std::vector<Ref<Label>> numbers_;
    bool isShown_ = false;
};

}  // namespace slots
