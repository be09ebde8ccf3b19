/*
 * Draws a share of a picture, either as a strip from the left or as a fan of triangles around the
 * centre.
 */
#include "engine/widgets/ProgressBar.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/Engine.h"

namespace engine {

ProgressBar::ProgressBar(const std::string& picture, Kind kind) : kind_(kind) {
    setAnchor(0.5F, 0.5F);
    setPicture(picture);
}

void ProgressBar::setPicture(const std::string& picture) {
    // An unknown name keeps the previous picture and size.
    if (auto frame = Engine::get().pictures().find(picture)) {
        frame_ = std::move(frame);
        setSize(frame_->size);
    }
}

void ProgressBar::setPercent(double percent) {
    // Checks for NaN first, as clamp would let it through.
    percent_ = std::isfinite(percent) ? std::clamp(percent, 0.0, 100.0) : 0;
}

void ProgressBar::draw(Canvas& canvas) {
    if (!frame_ || percent_ <= 0) return;
    const auto share = static_cast<float>(percent_ / 100);
    const auto [width, height] = size();
    if (kind_ == Kind::FromLeft) {
        // Cuts source and target by the same share, so the picture isn't squeezed.
        canvas.drawSpriteFramePart(*frame_, {0, 0, frame_->size.width * share, frame_->size.height},
                                   {0, 0, width * share, height});
        return;
    }
    // Draws up to eight triangles of an eighth turn each. They reach beyond the box and are clipped by the
    // picture.
    const Point middle = size().center();
    // Long enough that even the middle of a triangle's outer edge lies beyond the corners.
    const float reach = width + height;
    // Sine for x and cosine for y start at the top and run clockwise: a quarter turn points right.
    const auto onRim = [&](float turn) {
        const float angle = turn * 2 * std::numbers::pi_v<float>;
        return middle + Point{std::sin(angle), std::cos(angle)} * reach;
    };
    // A share of 0.3 gives slices ending at 0.125, 0.25 and 0.3.
    for (float from = 0; from < share; from += 0.125F) {
        const std::array<Point, 3> slice{middle, onRim(from), onRim(std::min(from + 0.125F, share))};
        canvas.drawSpriteFrameInPolygon(*frame_, {0, 0, width, height}, slice, false);
    }
}

}  // namespace engine
