#pragma once

#include <optional>
#include <variant>
#include <vector>

#include "engine/scene/Node.h"

namespace engine {

// Brings presses and keys to the nodes: the top-most one in drawing order takes a press, unless a
// node above it in the tree wants the drag that it turns into.
class InputRouter {
  public:
    using Roots = std::vector<Ref<Node>>;  // drawn one after another

    struct Pointer {
        TouchPhase phase;  // Began, Moved or Ended
        Point at;
    };
    struct KeyRelease {
        Key key;
        int code;
    };

    void push(Pointer pointer) { waiting_.push_back(pointer); }
    void push(KeyRelease key) { waiting_.push_back(key); }
    void deliver(const Roots& roots);

    static Ref<Node> touchableAt(const Roots& roots, Point world);
    static std::vector<Ref<Node>> touchEnabled(const Roots& roots);

  private:
    void handle(const Roots& roots, const Pointer& pointer);
    void handle(const Roots& roots, const KeyRelease& key);
    void begin(const Ref<Node>& node, Point at);
    void move(Point to);
    void end(Point at);
    void cancel();
    bool holds() const;
    void tell(TouchPhase phase, Point now);

    std::vector<std::variant<Pointer, KeyRelease>> waiting_;
    Ref<Node> held_;
    Point start_;
    Point now_;
};

}  // namespace engine
