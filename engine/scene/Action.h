#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace engine {

class Node;

// A change of a node over time. Moves and rotations apply deltas, so that two of them add up; scale, fade and
// tint set absolute values. An action that runs alone ends exactly on its target.
class Action {
  public:
    virtual ~Action() = default;
    // Starts or restarts the action from the node's current state.
    virtual void start(Node& node) = 0;
    // Advances the action by dt. Returns the unused time if the action has ended, otherwise a negative value.
    virtual double step(Node& node, double dt) = 0;
};

struct Ease {
    enum class Kind {
        Linear,
        In,
        Out,
        InOut,
        SineIn,
        SineOut,
        SineInOut,
        ExpoIn,
        ExpoOut,
        ExpoInOut,
        ElasticOut,
        BackOut,
        BounceOut
    };
    Kind kind = Kind::Linear;
    double rate = 2;

    double operator()(double t) const;

    static Ease in(double rate = 2) { return {Kind::In, rate}; }
    static Ease out(double rate = 2) { return {Kind::Out, rate}; }
    static Ease inOut(double rate = 2) { return {Kind::InOut, rate}; }
    static Ease sineIn() { return {Kind::SineIn}; }
    static Ease sineOut() { return {Kind::SineOut}; }
    static Ease sineInOut() { return {Kind::SineInOut}; }
    static Ease expoIn() { return {Kind::ExpoIn}; }
    static Ease expoOut() { return {Kind::ExpoOut}; }
    static Ease expoInOut() { return {Kind::ExpoInOut}; }
    static Ease elasticOut() { return {Kind::ElasticOut}; }
    static Ease backOut() { return {Kind::BackOut}; }
    static Ease bounceOut() { return {Kind::BounceOut}; }
};

// Example: node->run(act::sequence({act::delay(0.5), act::moveBy(0.3, {0, 40}, Ease::sineOut()),
//                                   act::call([] { ... }), act::removeSelf()}));
namespace act {

Ref<Action> sequence(std::vector<Ref<Action>> steps);
Ref<Action> together(std::vector<Ref<Action>> parts);
Ref<Action> repeat(int times, Ref<Action> action);
Ref<Action> forever(Ref<Action> action);
Ref<Action> delay(double seconds);
Ref<Action> call(std::function<void()> f);
Ref<Action> show();
Ref<Action> hide();
Ref<Action> removeSelf();

Ref<Action> moveTo(double seconds, Point to, Ease ease = {});
Ref<Action> moveBy(double seconds, Point by, Ease ease = {});
Ref<Action> place(Point at);
Ref<Action> scaleTo(double seconds, float both, Ease ease = {});
Ref<Action> scaleTo(double seconds, float x, float y, Ease ease = {});
Ref<Action> rotateTo(double seconds, float degrees, Ease ease = {});
Ref<Action> rotateBy(double seconds, float degrees, Ease ease = {});
Ref<Action> fadeTo(double seconds, int opacity, Ease ease = {});
Ref<Action> fadeIn(double seconds, Ease ease = {});
Ref<Action> fadeOut(double seconds, Ease ease = {});
Ref<Action> tintTo(double seconds, Color color, Ease ease = {});
// Moves the node along a curve from its position. Control points and end are absolute.
Ref<Action> bezierTo(double seconds, Point control1, Point control2, Point end, Ease ease = {});
Ref<Action> jumpBy(double seconds, Point by, float height, int jumps, Ease ease = {});
Ref<Action> blink(double seconds, int times);
// Turns the node about its vertical or horizontal axis: its width or height follows the cosine of the angle.
Ref<Action> flipX(double seconds, float fromDegrees, float toDegrees, Ease ease = {});
Ref<Action> flipY(double seconds, float fromDegrees, float toDegrees, Ease ease = {});
// Calls f every tick with the eased progress from 0 to 1.
Ref<Action> progress(double seconds, std::function<void(double)> f, Ease ease = {});
// Runs the action on another node. Ends at once if that node was removed.
Ref<Action> onNode(Weak<Node> target, Ref<Action> action);

}  // namespace act
}  // namespace engine
