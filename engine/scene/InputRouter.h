#pragma once

#include <variant>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/scene/TappingFinger.h"

namespace engine {

// Brings presses and keys to the nodes: the top-most one in drawing order takes a press, unless a
// node above it in the tree wants the drag that it turns into. What costs something doesn't hear a finger
// that taps on.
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
    // What waits was meant for a picture that is gone.
    void forget() { waiting_.clear(); }
    // Would a tap there be heard now?
    bool hears(const Node& node, Point at) const { return finger_.means(node, at); }

    static Ref<Node> touchableAt(const Roots& roots, Point world);
    static std::vector<Ref<Node>> touchEnabled(const Roots& roots);

  private:
    void handle(const Roots& roots, const Pointer& pointer);
    void handle(const Roots& roots, const KeyRelease& key);
    void press(const Ref<Node>& node, Point at);
    void begin(const Ref<Node>& node, Point at, bool isHeard);
    void move(Point to);
    void end(Point at);
    void cancel();
    bool holds() const;
    void tell(TouchPhase phase, Point now);

    std::vector<std::variant<Pointer, KeyRelease>> waiting_;
    TappingFinger finger_;
    Ref<Node> held_;
    bool isHeard_ = false;
    Point start_;
    Point now_;
};

}  // namespace engine
