#pragma once

#include <cstddef>

namespace engine {

class Node;

// Marks the action that is being stepped. A sequence checks after each of its steps whether that step has
// stopped the action or removed the node from the screen.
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
