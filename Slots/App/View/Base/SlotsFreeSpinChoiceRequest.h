#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// Tells the server which free spins the player has chosen.
class SlotsFreeSpinChoice : public Node {
  public:
    // One of the two is heard once, while this node is on the screen. By default the room is entered anew
    // after a refusal: there the free spins still wait, and he chooses again.
    explicit SlotsFreeSpinChoice(std::function<void()> onAccepted,
                                 std::function<void()> onRefused = enterRoomAnew)
        : onAccepted_(std::move(onAccepted)), onRefused_(std::move(onRefused)) {}
    void init() override;
    // Replaces a choice that still waits for its answer; then the last of them is told.
    void send(int choice);

  private:
    static void enterRoomAnew();
    void end(bool isAccepted);

    const std::function<void()> onAccepted_, onRefused_;
    int awaited_ = 0;  // answers
};

}  // namespace slots
