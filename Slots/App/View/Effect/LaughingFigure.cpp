#include "Slots/App/View/Effect/LaughingFigure.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <utility>

namespace slots {
namespace {

constexpr int COLUMNS = 14;
constexpr int ROWS = 16;
constexpr double HA = 0.2;
constexpr int HAS = 4;  // before it draws breath
constexpr double ROUND = 1.4;
constexpr float HEAVE = 0.042F;  // of the whole height, as all that follow
constexpr float NOD = 0.03F;
constexpr float LEAN = 0.05F;
constexpr double BEAT = 0.7;  // of the arms, left and right in turn
constexpr float PUMP = 0.042F;
constexpr float TILT = 0.05F;  // for each height above the shoulders
constexpr float SHOULDERS = 0.36F;
constexpr double DOWN = 0.1;
constexpr double REST = 1.6;  // of a pose, where nobody beats time
constexpr float SHORTER = 0.13F;
constexpr float WIDER = 0.1F;
// How far they are drawn in, and over how much of the picture that grows: where a wide head stands in place
// of arms, more would fold its face.
constexpr float ARMS_IN = 0.26F;
constexpr float ARMS_BEGIN = 0.18F;
constexpr float ARMS_END = 0.62F;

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

void LaughingFigure::laugh(std::vector<std::string> poses) {
    poses_ = std::move(poses);
    pose_ = 0;
    sinceStrike_ = DOWN;
    if (!poses_.empty()) setPicture(poses_.front());
    laugh();
}

void LaughingFigure::strike() {
    strike(pose_ + 1);
}

void LaughingFigure::strike(std::size_t pose) {
    if (!hasPoses() || sinceStrike_ < DOWN) return;
    pose_ = pose % poses_.size();
    sinceStrike_ = 0;
}

void LaughingFigure::animate(double dt) {
    time_ += dt;
    if (!hasPoses()) return;
    const bool wasDown = sinceStrike_ >= DOWN;
    sinceStrike_ += dt;
    if (!wasDown && sinceStrike_ >= DOWN) setPicture(poses_[pose_]);
    if (sinceStrike_ > REST) strike();
}

// 1 is down, where one picture takes the place of the other; from there it springs up, a little too far.
float LaughingFigure::duck() const {
    if (!hasPoses()) return 0;
    if (sinceStrike_ < DOWN) return rise(static_cast<float>(sinceStrike_ / DOWN), 0, 1);
    const double up = sinceStrike_ - DOWN;
    return static_cast<float>(std::exp(-8 * up) * std::cos(19 * up));
}

// How far aside and up a place of the picture is now; it counts from the middle of the foot.
Point LaughingFigure::shift(Point place) const {
    using std::numbers::pi;
    const double inRound = std::fmod(time_, ROUND);
    const float ha = inRound < HA * HAS ? static_cast<float>(std::abs(std::sin(pi * inRound / HA))) : 0;
    const auto sway = static_cast<float>(std::sin(pi * time_ / ROUND));
    const float shoulders = rise(place.y, 0.1F, 0.5F);
    const float head = rise(place.y, 0.4F, 1);
    // Whoever it is, the head is in the middle, and what is held up beside it.
    const float arm = rise(std::abs(place.x), ARMS_BEGIN, ARMS_END) * rise(place.y, 0.2F, 0.5F);
    const float beat = arm * static_cast<float>(std::sin(2 * pi * time_ / BEAT));
    const float ducks = duck();
    return {
        LEAN * sway * head - TILT * beat * (place.y - SHOULDERS) + (WIDER - ARMS_IN * arm) * ducks * place.x,
        HEAVE * ha * shoulders - NOD * ha * head + std::copysign(PUMP, place.x) * beat -
            SHORTER * ducks * place.y};
}

// As a net of small pieces that keep together.
void LaughingFigure::draw(Canvas& canvas) {
    if (!laughs_ || !frame()) return Sprite::draw(canvas);
    const Rect drawn = frame()->trimmed;
    const Rect pixels = frame()->pixels;
    const auto [width, tall] = size();
    std::array<std::array<Point, COLUMNS + 1>, ROWS + 1> knots;
    for (int row = 0; row <= ROWS; ++row) {
        for (int column = 0; column <= COLUMNS; ++column) {
            const Point place{drawn.x + drawn.width * static_cast<float>(column) / COLUMNS,
                              drawn.y + drawn.height * static_cast<float>(row) / ROWS};
            knots[row][column] = place + shift({(place.x - width / 2) / tall, place.y / tall}) * tall;
        }
    }
    Frame piece = *frame();
    piece.pixels.width = pixels.width / COLUMNS;
    piece.pixels.height = pixels.height / ROWS;
    const Color tint = canvas.tint().color;
    const Color colors[4] = {tint, tint, tint, tint};
    for (int row = 0; row < ROWS; ++row) {
        piece.pixels.y = pixels.y + piece.pixels.height * static_cast<float>(ROWS - 1 - row);
        for (int column = 0; column < COLUMNS; ++column) {
            piece.pixels.x = pixels.x + piece.pixels.width * static_cast<float>(column);
            const Point corners[4] = {knots[row][column], knots[row][column + 1], knots[row + 1][column + 1],
                                      knots[row + 1][column]};
            canvas.quad(piece, corners, colors);
        }
    }
}

}  // namespace slots
