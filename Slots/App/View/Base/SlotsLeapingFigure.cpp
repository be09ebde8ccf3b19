/*
 * Animates a winning figure through overlapping timed actions: moves, scalings and turns run side
 * by side on one sprite. leap() settles the largest scale and the hop height first, because
 * dance(), which its last scaling step calls, reads both and then loops without end.
 */
#include "Slots/App/View/Base/SlotsLeapingFigure.h"

#include <algorithm>

namespace slots {
namespace {

constexpr float LARGE = 1.24F;
constexpr float TILT = 9;  // degrees
constexpr float LOW = 0.15F;

Ref<Action> stretch(double seconds, float x, float y) {
    return act::scaleTo(seconds, x, y, Ease::sineInOut());
}

Ref<Action> hop(double seconds, float height) {
    return act::sequence({act::moveBy(seconds / 2, {0, height}, Ease::out()),
                          act::moveBy(seconds / 2, {0, -height}, Ease::in())});
}

}  // namespace

void SlotsLeapingFigure::leap(Point from, double delay, Size most, std::optional<float> ceiling) {
    constexpr double DUCKING = 0.1;
    setPosition(from);
    large_ = LARGE;
    if (frame()) {
        const Rect drawn = frame()->trimmed;
        // Fits the trimmed picture into most without ever shrinking it: 150 x 150 around a 125 x
        // 100 picture gives min(1.2, 1.5) = 1.2.
        large_ = std::clamp(std::min(most.width / drawn.width, most.height / drawn.height), 1.0F, LARGE);
        if (ceiling) {
            const float head = drawn.y + drawn.height;
            // Scaling keeps the anchor in place, so an anchor at the head makes the figure grow
            // downwards.
            setAnchor(0.5F, head / size().height);
            setY(std::min(from.y + head - size().height / 2, *ceiling));
            height_ = LOW;
        }
    }
    // Starts when the ducking ends and lasts 0.16 + 0.24 seconds, so the figure lands just as
    // dance() begins.
    run(act::sequence({act::delay(delay + DUCKING), hop(0.4, 22 * height_)}));
    run(act::sequence({act::delay(delay), stretch(DUCKING, 1.1F, 0.82F),
                       stretch(0.16, large_ * 1.1F, large_ * 1.22F),
                       stretch(0.24, large_ * 1.06F, large_ * 0.92F), act::call([this] { dance(); })}));
}

// A hop to each side, and a breath.
void SlotsLeapingFigure::dance() {
    constexpr double BEAT = 0.44;
    const auto bounce = [this] {
        return act::sequence({stretch(BEAT / 2, large_ - 0.03F, large_ + 0.06F),
                              stretch(BEAT / 2, large_ + 0.04F, large_ - 0.07F)});
    };
    const auto tilt = [](float degrees) {
        return act::sequence(
            {act::rotateTo(BEAT / 2, degrees, Ease::out()), act::rotateTo(BEAT / 2, 0, Ease::in())});
    };
    // Each of the three loops fills three beats, which keeps hops, tilts and stretches in step; a
    // change to one alone makes them drift apart.
    run(act::forever(act::sequence({hop(BEAT, 9 * height_), hop(BEAT, 9 * height_), act::delay(BEAT)})));
    run(act::forever(act::sequence({tilt(-TILT), tilt(TILT), act::delay(BEAT)})));
    run(act::forever(act::sequence({bounce(), bounce(), stretch(BEAT, large_, large_)})));
}

}  // namespace slots
