#include "Slots/App/View/Effect/LaughingFigure.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace slots {
namespace {

constexpr int BANDS = 16;
constexpr double HA = 0.2;
constexpr int HAS = 4;  // before it draws breath
constexpr double ROUND = 1.4;
constexpr float HEAVE = 0.022F;  // of the whole height, as all that follow
constexpr float NOD = 0.03F;
constexpr float LEAN = 0.05F;

// From 0 at `from` to 1 at `to`.
float rise(float height, float from, float to) {
    const float part = std::clamp((height - from) / (to - from), 0.0F, 1.0F);
    return part * part * (3 - 2 * part);
}

}  // namespace

void LaughingFigure::laugh() {
    if (std::exchange(laughs_, true)) return;
    time_ = 0;
    setAnimated(true);
}

void LaughingFigure::animate(double dt) {
    time_ += dt;
}

// How far aside and up a height of the picture, 0 to 1, is now.
Point LaughingFigure::shift(float height) const {
    using std::numbers::pi;
    const double inRound = std::fmod(time_, ROUND);
    const float ha = inRound < HA * HAS ? static_cast<float>(std::abs(std::sin(pi * inRound / HA))) : 0;
    const auto sway = static_cast<float>(std::sin(pi * time_ / ROUND));
    const float shoulders = rise(height, 0.1F, 0.5F);
    const float head = rise(height, 0.4F, 1);
    return {LEAN * sway * head, HEAVE * ha * shoulders - NOD * ha * head};
}

// In bands, each slanted so that it meets its neighbours.
void LaughingFigure::draw(Canvas& canvas) {
    if (!laughs_ || !frame()) return Sprite::draw(canvas);
    const Transform place = canvas.transform();
    const auto [width, tall] = size();
    const float band = tall / BANDS;
    Point lower = shift(0) * tall;
    for (int i = 0; i < BANDS; ++i) {
        const float bottom = band * static_cast<float>(i);
        const Point upper = shift(static_cast<float>(i + 1) / BANDS) * tall;
        const Point edge{upper.x - lower.x, band + upper.y - lower.y};
        canvas.setTransform(place * Transform{1, 0, edge.x / band, edge.y / band, lower.x, bottom + lower.y});
        canvas.part(*frame(), {0, bottom, width, band}, {0, 0, width, band});
        lower = upper;
    }
    canvas.setTransform(place);
}

}  // namespace slots
