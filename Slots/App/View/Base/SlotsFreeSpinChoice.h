#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// Tells the server which free spins the player has chosen.
class SlotsFreeSpinChoice : public Node {
  public:
    // onAnswer hears once what became of a choice, while this node is on the screen.
    explicit SlotsFreeSpinChoice(std::function<void(bool isAccepted)> onAnswer)
        : onAnswer_(std::move(onAnswer)) {}
    void init() override;
    // Replaces a choice that still waits for its answer; then the last of them is told.
    void send(int choice);

  private:
    void end(bool isAccepted);

    const std::function<void(bool)> onAnswer_;
    int awaited_ = 0;  // answers
};

}  // namespace slots
