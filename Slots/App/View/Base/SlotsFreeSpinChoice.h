#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// Tells the server which free spins the player has chosen. Where it refuses, the room is entered anew: there
// the free spins still wait, and he chooses again.
class SlotsFreeSpinChoice : public Node {
  public:
    // Heard once, while this node is on the screen.
    explicit SlotsFreeSpinChoice(std::function<void()> onAccepted) : onAccepted_(std::move(onAccepted)) {}
    void init() override;
    // Replaces a choice that still waits for its answer; then the last of them is told.
    void send(int choice);

  private:
    void end(bool isAccepted);

    const std::function<void()> onAccepted_;
    int awaited_ = 0;  // answers
};

}  // namespace slots
