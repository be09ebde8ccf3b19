#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// Sends the player's choice of free spins to the server.
class SlotsFreeSpinChoiceRequest : public Node {
  public:
    // Calls one of the two callbacks when the request has succeeded or failed, while this node is on the
    // screen. By default, the game enters the room again after a failure.
    explicit SlotsFreeSpinChoiceRequest(std::function<void()> onAccepted,
                                        std::function<void()> onRefused = reenterRoom)
        : onAccepted_(std::move(onAccepted)), onRefused_(std::move(onRefused)) {}
    void init() override;
    // Replaces a choice that is still in flight: only the response to the last one is reported.
    void send(int choice);

  private:
    static void reenterRoom();
    void handleResponse(bool isAccepted);

    const std::function<void()> onAccepted_, onRefused_;
    int pendingResponses_ = 0;
};

}  // namespace slots
