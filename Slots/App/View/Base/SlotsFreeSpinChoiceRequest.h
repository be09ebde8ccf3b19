#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// Tells the server which free spins the player has chosen.
class SlotsFreeSpinChoiceRequest : public Node {
  public:
    // One of the two is heard once, while this node is on the screen. By default the room is entered anew
    // after a refusal: there the free spins still wait, and he chooses again.
    explicit SlotsFreeSpinChoiceRequest(std::function<void()> onAccepted,
                                        std::function<void()> onRefused = reenterRoom)
        : onAccepted_(std::move(onAccepted)), onRefused_(std::move(onRefused)) {}
    void init() override;
    // Replaces a choice that still waits for its answer; then the last of them is told.
    void send(int choice);

  private:
    static void reenterRoom();
    void handleResponse(bool isAccepted);

    const std::function<void()> onAccepted_, onRefused_;
    int pendingResponses_ = 0;  // answers
};

}  // namespace slots
