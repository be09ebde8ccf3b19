/*
 * Runs a sprite through a list of pictures at a fixed pace, and builds such lists from a numbered
 * pattern. The frame follows from the elapsed time, not from a count of ticks, so a long tick
 * skips frames instead of slowing the animation.
 */
#include "engine/widgets/FrameAnimation.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Engine.h"
#include "engine/widgets/Sprite.h"

namespace engine::act {
namespace {
// Shows sprite frames one after another. The last one remains.
class Frames : public Action {
  public:
    Frames(std::vector<std::string> names, double secondsEach)
        : names_(std::move(names)), secondsEach_(secondsEach) {}

    void start(Node&) override {
        elapsed_ = 0;
        // Matches no frame, so the first step sees a change and sets its picture.
        shown_ = names_.size();
        // Prefetches all frames, as they may lie on several atlas pages.
        for (const std::string& name : names_) Engine::get().pictures().prefetch(name);
    }
    // Returns -1 while running, then the time left over: three frames of 0.1 s, at 0.35 s elapsed,
    // return 0.05.
    double step(Node& node, double dt) override {
        if (names_.empty()) return dt;
        constexpr double TIME_EPSILON = 1e-9;
        elapsed_ += dt;
        const double total = secondsEach_ * static_cast<double>(names_.size());
        // The tolerance absorbs rounding in summed ticks. Testing for the end first also keeps the
        // index in range and avoids dividing by a frame time of zero.
        const bool done = elapsed_ >= total - TIME_EPSILON;
        show(node,
             done ? names_.size() - 1 : static_cast<std::size_t>((elapsed_ + TIME_EPSILON) / secondsEach_));
        return done ? std::max(elapsed_ - total, 0.0) : -1;
    }

  private:
    void show(Node& node, std::size_t index) {
        if (std::exchange(shown_, index) == index) return;
        if (auto* sprite = dynamic_cast<Sprite*>(&node)) sprite->setPicture(names_[index]);
    }

    std::vector<std::string> names_;
    double secondsEach_;
    double elapsed_ = 0;
    std::size_t shown_ = 0;
};
}  // namespace

Ref<Action> frames(std::vector<std::string> names, double secondsEach) {
    // With a time of zero, the first step goes straight to the last frame.
    return std::make_shared<Frames>(std::move(names), std::max(secondsEach, 0.0));
}

std::vector<std::string> numberedFrames(const std::string& pattern, int first, int last) {
    const std::size_t number = pattern.find("%d");
    std::vector<std::string> names;
    if (number == std::string::npos) return names;
    // Includes both ends; only the first "%d" is replaced.
    for (int i = first; i <= last; ++i) {
        std::string name = pattern;
        name.replace(number, 2, std::to_string(i));
        if (Engine::get().pictures().hasFrame(name)) names.push_back(std::move(name));
    }
    return names;
}

}  // namespace engine::act
