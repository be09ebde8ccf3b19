#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

// Tells the server which free spins the player has chosen. Without an answer the choice may count all the
// same, so it is repeated until the server says so.
class SlotsFreeSpinChoice : public Node {
  public:
    enum class Answer { Accepted, Refused, None };

    // onAnswer hears once what became of a choice, while this node is on the screen.
    explicit SlotsFreeSpinChoice(std::function<void(Answer)> onAnswer) : onAnswer_(std::move(onAnswer)) {}
    void init() override;
    // Replaces a choice that still waits for its answer.
    void send(int choice);

  private:
    void ask();
    void end(Answer answer);

    const std::function<void(Answer)> onAnswer_;
    int choice_ = 0;
    bool isAwaited_ = false;
    TimerHandle reminder_;
};

}  // namespace slots
