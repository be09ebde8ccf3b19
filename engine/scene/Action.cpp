/*
 * Implements the actions and the functions that create them. A parent, or the node, calls start()
 * once and then step() every tick until the result is no longer negative; that result is the time
 * the action didn't need, and combined actions hand it on so that chains don't drift. Timed turns
 * elapsed time into eased progress for its subclasses, and Path and Rotate build on that to add up
 * with other movements. Progress is kept in the action objects themselves, so one object must not
 * be used in two runs at the same time.
 */
#include "engine/scene/Action.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/scene/Node.h"

namespace engine::act {
namespace {
constexpr double NOT_FINISHED = -1;
constexpr double TIME_EPSILON = 1e-9;  // tolerance, so that 30 ticks of 1/60 s make half a second

// --- actions without a duration --------------------------------------------------------------------------

class Instant : public Action {
  public:
    explicit Instant(std::function<void(Node&)> f) : f_(std::move(f)) {}
    void start(Node&) override {}
    // Hands back the whole dt, as the call takes no time. A sequence can therefore run several of
    // these in one tick.
    double step(Node& node, double dt) override {
        f_(node);
        return dt;
    }

  private:
    std::function<void(Node&)> f_;
};

// --- actions with a duration -----------------------------------------------------------------------------

class Timed : public Action {
  public:
    explicit Timed(double seconds, Ease ease = {}) : seconds_(seconds), ease_(ease) {}

    // Final, so that a subclass cannot forget to reset the clock. Subclasses record the node's
    // state in begin(), which runs again on each restart.
    void start(Node& node) final {
        elapsed_ = 0;
        begin(node);
    }
    // With a duration of 0.5 and ticks of 0.2 the third step reaches 0.6, applies progress 1 and
    // returns the spare 0.1.
    double step(Node& node, double dt) final {
        elapsed_ += dt;
        const bool done = elapsed_ >= seconds_ - TIME_EPSILON;
        // The last call passes exactly 1 and bypasses the ease, so the end doesn't depend on the
        // curve. A duration of 0 is done at the first step, before the division could be reached.
        apply(node, done ? 1 : ease_(elapsed_ / seconds_));
        // The inner max() treats a negative duration as 0, so that no more time is returned than
        // was used. The outer one matters when the tolerance ends the action slightly early: the
        // tiny negative rest would otherwise read as not finished.
        return done ? std::max(elapsed_ - std::max(seconds_, 0.0), 0.0) : NOT_FINISHED;
    }

  protected:
    virtual void begin(Node&) {}
    virtual void apply(Node& node, double t) = 0;

  private:
    double seconds_;
    double elapsed_ = 0;
    Ease ease_;
};

class Delay : public Timed {
  public:
    using Timed::Timed;

  protected:
    void apply(Node&, double) override {}
};

// Moves the node along a path. If other code moves the node meanwhile, the rest of the path moves, too.
class Path : public Timed {
  public:
    using Timed::Timed;

  protected:
    virtual void plan(Point from) = 0;
    virtual Point at(double t) const = 0;

    void begin(Node& node) final {
        last_ = node.position();
        shift_ = {};
        plan(last_);
    }
    // Whatever the node moved since the last step is collected in shift_ and added to the planned
    // point. For a move from 0 to 100 that stands at 50, a push by 10 from elsewhere makes it end
    // at 110. This relies on position() returning what setPosition() was given, as any difference
    // counts as a push.
    void apply(Node& node, double t) final {
        shift_ = shift_ + (node.position() - last_);
        last_ = at(t) + shift_;
        node.setPosition(last_);
    }

  private:
    Point last_;
    Point shift_;
};

Point interpolate(Point from, Point to, double t) {
    const auto part = static_cast<float>(t);
    return from * (1 - part) + to * part;
}

class Move : public Path {
  public:
    Move(double seconds, Point target, bool relative, Ease ease)
        : Path(seconds, ease), target_(target), relative_(relative) {}

  protected:
    void plan(Point from) override {
        from_ = from;
        // A relative target is resolved at each start, so moveBy 40 repeated twice ends 80 further
        // on, while moveTo aims at the same point again.
        to_ = relative_ ? from + target_ : target_;
    }
    Point at(double t) const override { return interpolate(from_, to_, t); }

  private:
    Point target_;
    bool relative_;
    Point from_;
    Point to_;
};

class Bezier : public Path {
  public:
    Bezier(double seconds, Point control1, Point control2, Point end, Ease ease)
        : Path(seconds, ease), control1_(control1), control2_(control2), end_(end) {}

  protected:
    void plan(Point from) override { from_ = from; }
    Point at(double t) const override {
        const auto u = static_cast<float>(t);
        const float v = 1 - u;
        // Cubic Bezier curve. The weights add up to 1: halfway they are 1/8, 3/8, 3/8 and 1/8, and
        // at the ends only from_ or end_ counts.
        return from_ * (v * v * v) + control1_ * (3 * v * v * u) + control2_ * (3 * v * u * u) +
               end_ * (u * u * u);
    }

  private:
    Point control1_;
    Point control2_;
    Point end_;
    Point from_;
};

class Jump : public Path {
  public:
    Jump(double seconds, Point by, float height, int jumps, Ease ease)
        : Path(seconds, ease), by_(by), height_(height), jumps_(std::max(jumps, 1)) {}

  protected:
    void plan(Point from) override { from_ = from; }
    Point at(double t) const override {
        // Splits the progress into hops and takes the position within the current one. With 2
        // jumps, t = 0.75 gives 1.5 and so part 0.5, the top of the second hop, where 4 * part *
        // (1 - part) is 1. From t = 1 on the node stays on the ground line.
        const double part = t < 1 ? std::fmod(t * jumps_, 1.0) : 0;
        const Point ground = interpolate(from_, from_ + by_, t);
        return {ground.x, ground.y + static_cast<float>(4 * height_ * part * (1 - part))};
    }

  private:
    Point by_;
    float height_;
    int jumps_;
    Point from_;
};

class Rotate : public Timed {
  public:
    Rotate(double seconds, float degrees, bool relative, Ease ease)
        : Timed(seconds, ease), degrees_(degrees), relative_(relative) {}

  protected:
    void begin(Node& node) override {
        from_ = last_ = node.rotation();
        to_ = relative_ ? from_ + degrees_ : degrees_;
        shift_ = 0;
    }
    // Uses the same shift as Path, so that two rotations add up. Angles are interpolated as plain
    // numbers without wrapping: from 350 to 10 the node turns back by 340 degrees.
    void apply(Node& node, double t) override {
        shift_ += node.rotation() - last_;
        last_ = std::lerp(from_, to_, static_cast<float>(t)) + shift_;
        node.setRotation(last_);
    }

  private:
    float degrees_;
    bool relative_;
    float from_ = 0;
    float to_ = 0;
    float last_ = 0;
    float shift_ = 0;
};

class Scale : public Timed {
  public:
    Scale(double seconds, Point to, Ease ease) : Timed(seconds, ease), to_(to) {}

  protected:
    // Only the start is read from the node. A scale set by other code during the action is
    // overwritten in the next step.
    void begin(Node& node) override { from_ = {node.scaleX(), node.scaleY()}; }
    void apply(Node& node, double t) override {
        const Point now = interpolate(from_, to_, t);
        node.setScale(now.x, now.y);
    }

  private:
    Point from_;
    Point to_;
};

class Fade : public Timed {
  public:
    Fade(double seconds, int to, Ease ease) : Timed(seconds, ease), to_(to) {}

  protected:
    void begin(Node& node) override { from_ = node.opacity(); }
    void apply(Node& node, double t) override {
        // Rounds instead of truncating: halfway from 255 to 0 the value 127.5 becomes 128.
        node.setOpacity(static_cast<int>(std::lround(std::lerp(from_, to_, t))));
    }

  private:
    double from_ = 0;
    double to_;
};

class Tint : public Timed {
  public:
    Tint(double seconds, Color to, Ease ease) : Timed(seconds, ease), to_(to) {}

  protected:
    void begin(Node& node) override { from_ = node.color(); }
    void apply(Node& node, double t) override {
        const auto mix = [t](std::uint8_t from, std::uint8_t to) {
            // Clamps because a curve may overshoot. From 200 to 250, a progress of 1.2 gives 260,
            // which the cast would wrap to 4.
            return static_cast<std::uint8_t>(std::clamp(std::lround(std::lerp(from, to, t)), 0L, 255L));
        };
        // Takes the alpha from the node at every step, so a change of alpha made during the tint
        // is kept.
        node.setColor({mix(from_.r, to_.r), mix(from_.g, to_.g), mix(from_.b, to_.b), node.color().a});
    }

  private:
    Color from_;
    Color to_;
};

class Progress : public Timed {
  public:
    Progress(double seconds, std::function<void(Node&, double)> f, Ease ease)
        : Timed(seconds, ease), f_(std::move(f)) {}

  protected:
    void apply(Node& node, double t) override { f_(node, t); }

  private:
    std::function<void(Node&, double)> f_;
};

// --- combined actions ------------------------------------------------------------------------------------

class Sequence : public Action {
  public:
    explicit Sequence(std::vector<Ref<Action>> steps) : steps_(std::move(steps)) {}

    void start(Node&) override {
        next_ = 0;
        begun_ = false;
    }
    // Passes the time that one step leaves to the next within the same tick. If a delay ends with
    // 0.1 to spare, the move behind it starts and advances by 0.1 at once. An empty sequence
    // returns all of dt.
    double step(Node& node, double dt) override {
        while (next_ < steps_.size()) {
            Action& current = *steps_[next_];
            // Starts each step only when its turn comes, so that it records the state its
            // predecessors left. The exchange makes this happen once per step.
            if (!std::exchange(begun_, true)) current.start(node);
            const double left = current.step(node, dt);
            if (left < 0) return NOT_FINISHED;
            ++next_;
            begun_ = false;
            // The step may have stopped this action or removed the node. Without this check the
            // following steps would still run in this tick.
            if (Node::isActionInterrupted()) return NOT_FINISHED;
            dt = left;
        }
        return dt;
    }

  private:
    std::vector<Ref<Action>> steps_;
    std::size_t next_ = 0;
    bool begun_ = false;
};

class Together : public Action {
  public:
    // left_ begins with zeros, which would count as finished. start() has to run first to mark all
    // parts as unfinished.
    explicit Together(std::vector<Ref<Action>> parts) : parts_(std::move(parts)), left_(parts_.size()) {}

    void start(Node& node) override {
        std::ranges::fill(left_, NOT_FINISHED);
        for (const auto& part : parts_) part->start(node);
    }
    // Steps all parts. Ends with the longest one.
    double step(Node& node, double dt) override {
        // Begins with dt, so that an empty group ends at once. If two parts end in this tick with
        // 0.06 and 0.02 left, the result is 0.02; one unfinished part makes it negative.
        double minLeft = dt;
        for (std::size_t i = 0; i < parts_.size(); ++i) {
            // A part that ended in an earlier tick is not stepped again, and its rest must not
            // enter the minimum, as it belongs to that tick.
            if (left_[i] >= 0) continue;
            left_[i] = parts_[i]->step(node, dt);
            if (Node::isActionInterrupted()) return NOT_FINISHED;
            minLeft = std::min(minLeft, left_[i]);
        }
        return minLeft < 0 ? NOT_FINISHED : minLeft;
    }

  private:
    std::vector<Ref<Action>> parts_;
    std::vector<double> left_;
};

class Repeat : public Action {
  public:
    static constexpr int FOREVER = -1;

    Repeat(int times, Ref<Action> action) : action_(std::move(action)), times_(times) {}

    void start(Node& node) override {
        done_ = 0;
        action_->start(node);
    }
    // A finite repeat of an action without a duration runs completely in one tick: three rounds of
    // a call make three calls. With 0 times all of dt is returned without a step.
    double step(Node& node, double dt) override {
        while (done_ != times_) {
            const double left = action_->step(node, dt);
            if (left < 0) return NOT_FINISHED;
            ++done_;
            // Restarts before the checks below may return, as the next tick goes straight to
            // step().
            if (done_ != times_) action_->start(node);
            if (Node::isActionInterrupted()) return NOT_FINISHED;
            // Continues in the next tick, as an action without a duration would otherwise repeat endlessly
            // within this one.
            if (times_ == FOREVER && left >= dt) return NOT_FINISHED;
            dt = left;
        }
        return dt;
    }

  private:
    Ref<Action> action_;
    int times_;
    int done_ = 0;
};

class OnOther : public Action {
  public:
    OnOther(Weak<Node> target, Ref<Action> action) : target_(std::move(target)), action_(std::move(action)) {}

    void start(Node&) override {
        if (const auto target = target_.lock()) action_->start(*target);
    }
    double step(Node&, double dt) override {
        // The lock keeps the target alive during the step. A node can still be referenced after
        // its removal, hence the second check. If the target was already gone in start(), the lock
        // fails here too, so an action that was never started isn't stepped.
        const auto target = target_.lock();
        return target && !target->wasRemoved() ? action_->step(*target, dt) : dt;
    }

  private:
    Weak<Node> target_;
    Ref<Action> action_;
};

Ref<Action> instant(std::function<void(Node&)> f) {
    return std::make_shared<Instant>(std::move(f));
}
}  // namespace

Ref<Action> sequence(std::vector<Ref<Action>> steps) {
    return std::make_shared<Sequence>(std::move(steps));
}

Ref<Action> together(std::vector<Ref<Action>> parts) {
    return std::make_shared<Together>(std::move(parts));
}

Ref<Action> repeat(int times, Ref<Action> action) {
    // Negative counts become 0, as -1 would otherwise be taken for FOREVER.
    return std::make_shared<Repeat>(std::max(times, 0), std::move(action));
}

Ref<Action> forever(Ref<Action> action) {
    return std::make_shared<Repeat>(Repeat::FOREVER, std::move(action));
}

Ref<Action> delay(double seconds) {
    return std::make_shared<Delay>(seconds);
}

Ref<Action> call(std::function<void()> f) {
    return instant([f = std::move(f)](Node&) { f(); });
}

Ref<Action> show() {
    return instant([](Node& node) { node.setVisible(true); });
}

Ref<Action> hide() {
    return instant([](Node& node) { node.setVisible(false); });
}

Ref<Action> removeSelf() {
    return instant([](Node& node) { node.remove(); });
}

Ref<Action> place(Point at) {
    // A path running on the same node takes this jump as an outside movement and continues from
    // there.
    return instant([at](Node& node) { node.setPosition(at); });
}

Ref<Action> moveTo(double seconds, Point to, Ease ease) {
    return std::make_shared<Move>(seconds, to, false, ease);
}

Ref<Action> moveBy(double seconds, Point by, Ease ease) {
    return std::make_shared<Move>(seconds, by, true, ease);
}

Ref<Action> scaleTo(double seconds, float both, Ease ease) {
    return scaleTo(seconds, both, both, ease);
}

Ref<Action> scaleTo(double seconds, float x, float y, Ease ease) {
    return std::make_shared<Scale>(seconds, Point{x, y}, ease);
}

Ref<Action> rotateTo(double seconds, float degrees, Ease ease) {
    return std::make_shared<Rotate>(seconds, degrees, false, ease);
}

Ref<Action> rotateBy(double seconds, float degrees, Ease ease) {
    return std::make_shared<Rotate>(seconds, degrees, true, ease);
}

Ref<Action> fadeTo(double seconds, int opacity, Ease ease) {
    return std::make_shared<Fade>(seconds, opacity, ease);
}

Ref<Action> fadeIn(double seconds, Ease ease) {
    return fadeTo(seconds, 255, ease);
}

Ref<Action> fadeOut(double seconds, Ease ease) {
    return fadeTo(seconds, 0, ease);
}

Ref<Action> tintTo(double seconds, Color color, Ease ease) {
    return std::make_shared<Tint>(seconds, color, ease);
}

Ref<Action> bezierTo(double seconds, Point control1, Point control2, Point end, Ease ease) {
    return std::make_shared<Bezier>(seconds, control1, control2, end, ease);
}

Ref<Action> jumpBy(double seconds, Point by, float height, int jumps, Ease ease) {
    return std::make_shared<Jump>(seconds, by, height, jumps, ease);
}

Ref<Action> blink(double seconds, int times) {
    // Each blink is hidden in its first half and visible in its second. With 2 times the node is
    // hidden up to t = 0.25 and again from 0.5 to 0.75. It ends visible, even if it was hidden
    // before.
    return std::make_shared<Progress>(
        seconds,
        [times](Node& node, double t) { node.setVisible(t >= 1 || std::fmod(t * times, 1.0) >= 0.5); },
        Ease{});
}

Ref<Action> flipX(double seconds, float fromDegrees, float toDegrees, Ease ease) {
    return std::make_shared<Progress>(
        seconds,
        [=](Node& node, double t) {
            // Sets the other angle to 0, so flipX and flipY running together on one node overwrite
            // each other.
            node.setFlipAngles(std::lerp(fromDegrees, toDegrees, static_cast<float>(t)), 0);
        },
        ease);
}

Ref<Action> flipY(double seconds, float fromDegrees, float toDegrees, Ease ease) {
    return std::make_shared<Progress>(
        seconds,
        [=](Node& node, double t) {
            node.setFlipAngles(0, std::lerp(fromDegrees, toDegrees, static_cast<float>(t)));
        },
        ease);
}

Ref<Action> progress(double seconds, std::function<void(double)> f, Ease ease) {
    return std::make_shared<Progress>(
        seconds, [f = std::move(f)](Node&, double t) { f(t); }, ease);
}

// The inner action gets the other node in both start() and step(); the node that runs this one is
// left alone.
Ref<Action> onNode(Weak<Node> target, Ref<Action> action) {
    return std::make_shared<OnOther>(std::move(target), std::move(action));
}

}  // namespace engine::act
