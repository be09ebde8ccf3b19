#pragma once

#include <cstddef>

namespace engine {

class Node;

// The action that is being stepped. A sequence asks after each of its steps whether that step has stopped it
// or taken its node off the screen.
class CurrentAction {
  public:
    CurrentAction(const Node& owner, std::size_t index);
    ~CurrentAction();
    CurrentAction(const CurrentAction&) = delete;
    CurrentAction& operator=(const CurrentAction&) = delete;

    static bool isInterrupted();

  private:
    const Node& owner_;
    std::size_t index_;
    CurrentAction* outer_;
};

}  // namespace engine
