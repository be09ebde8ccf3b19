#pragma once

#include <map>
#include <variant>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/scene/RepeatTapFilter.h"

namespace engine {

// The node that a finger presses.
class Press {
  public:
    explicit Press(FingerId finger) : finger_(finger) {}

    void begin(const Ref<Node>& node, Point at, bool isHeard);
    void move(Point to);
    void end(Point at);
    void cancel();
    // Whether a page or another node that came after the press lies over the pressed node.
    bool isCovered(const std::vector<Ref<Node>>& roots) const;

  private:
    bool holds() const;
    void tell(TouchPhase phase, Point now);

    FingerId finger_;
    Ref<Node> held_;
    bool isHeard_ = false;
    unsigned began_ = 0;  // tick
    Point start_;
    Point now_;
};

// Brings presses and keys to the nodes: the top-most one in drawing order takes a press, unless a
// node above it in the tree wants the drag that it turns into. What costs something doesn't hear a finger
// that taps on. Each finger presses a node of its own.
class InputRouter {
  public:
    using Roots = std::vector<Ref<Node>>;  // drawn one after another

    struct Pointer {
        TouchPhase phase;  // Began, Moved or Ended
        Point at;
        FingerId finger = MOUSE;
    };
    struct KeyRelease {
        Key key;
        int code;
    };

    void push(Pointer pointer) { waiting_.push_back(pointer); }
    void push(KeyRelease key) { waiting_.push_back(key); }
    void deliver(const Roots& roots);
    // Called when the scene changes: drops pending input, and the presses of fingers that are still down.
    void forget();
    // Would a tap there be heard now?
    bool hears(const Node& node, Point at) const { return finger_.means(node, at); }

    static Ref<Node> touchableAt(const Roots& roots, Point world);
    static std::vector<Ref<Node>> touchEnabled(const Roots& roots);

  private:
    void handle(const Roots& roots, const Pointer& pointer);
    void handle(const Roots& roots, const KeyRelease& key);
    void cancelCovered(const Roots& roots);

    std::vector<std::variant<Pointer, KeyRelease>> waiting_;
    TappingFinger finger_;
    std::map<FingerId, Press> presses_;
};

}  // namespace engine
