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

    void begin(const Ref<Node>& node, Point at, bool isAccepted);
    void move(Point to);
    void end(Point at);
    void cancel();
    // Whether a page or another node that came after the press lies over the pressed node.
    bool isCovered(const std::vector<Ref<Node>>& roots) const;

  private:
    bool isValid() const;
    void sendTouch(TouchPhase phase, Point now);

    FingerId finger_;
    Ref<Node> node_;
    bool isAccepted_ = false;
    unsigned startTick_ = 0;  // tick
    Point start_;
    Point lastPoint_;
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

    void push(Pointer pointer) { queue_.push_back(pointer); }
    void push(KeyRelease key) { queue_.push_back(key); }
    void dispatch(const Roots& roots);
    // Called when the scene changes: drops pending input, and the presses of fingers that are still down.
    void reset();
    // Would a tap there be heard now?
    bool acceptsPress(const Node& node, Point at) const { return repeatTaps_.accepts(node, at); }

    static Ref<Node> hitTest(const Roots& roots, Point world);
    static std::vector<Ref<Node>> findTouchEnabled(const Roots& roots);

  private:
    void handle(const Roots& roots, const Pointer& pointer);
    void handle(const Roots& roots, const KeyRelease& key);
    void cancelCovered(const Roots& roots);

    std::vector<std::variant<Pointer, KeyRelease>> queue_;
    RepeatTapFilter repeatTaps_;
    std::map<FingerId, Press> presses_;
};

}  // namespace engine
