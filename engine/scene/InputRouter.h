#pragma once

#include <map>
#include <variant>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/scene/RepeatTapFilter.h"

namespace engine {

// The press of one finger, and the node that holds it.
class Press {
  public:
    explicit Press(FingerId finger) : finger_(finger) {}

    void begin(const Ref<Node>& node, Point at, bool isAccepted);
    void move(Point to);
    void end(Point at);
    void cancel();
    // Whether the pressed node is covered by a page or another node that appeared after the press.
    bool isCovered(const std::vector<Ref<Node>>& roots) const;

  private:
    bool isValid() const;
    void sendTouch(TouchPhase phase, Point now);

    FingerId finger_;
    Ref<Node> node_;
    bool isAccepted_ = false;
    unsigned startTick_ = 0;
    Point start_;
    Point lastPoint_;
};

// Delivers presses and keys to nodes. The topmost node takes a press, unless a parent wants the drag that it
// turns into. RepeatTapFilter protects nodes from repeated taps. Each finger has its own press.
class InputRouter {
  public:
    using Roots = std::vector<Ref<Node>>;  // in drawing order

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
    // Drops pending input and all presses. Called when the scene changes.
    void reset();
    // Whether the node would accept a tap at this point, or ignore it as a repeated one: see RepeatTapFilter.
    bool acceptsPress(const Node& node, Point at) { return repeatTaps_.accepts(node, at); }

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
