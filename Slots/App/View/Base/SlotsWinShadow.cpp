/*
 * Covers a window with translucent black except for the holes it was last given. setHoles stores
 * them in order of height, and draw relies on that order to fill each stripe from the bottom up.
 */
#include "Slots/App/View/Base/SlotsWinShadow.h"

#include <algorithm>

namespace slots {

SlotsWinShadow::SlotsWinShadow(Size window) {
    setSize(window);
    setOpacity(140);
}

void SlotsWinShadow::setHoles(std::vector<Rect> holes) {
    holes_ = std::move(holes);
    std::ranges::sort(holes_, {}, &Rect::y);
}

// Draws vertical stripes between the edges of the holes, and leaves out the holes.
void SlotsWinShadow::draw(Canvas& canvas) {
    std::vector<float> edges{0, size().width};
    for (const Rect& hole : holes_) edges.insert(edges.end(), {hole.x, hole.x + hole.width});
    std::ranges::sort(edges);

    for (std::size_t i = 1; i < edges.size(); ++i) {
        // Clamping cuts off holes that reach outside the window; equal edges give an empty stripe.
        const float left = std::max(edges[i - 1], 0.0F);
        const float width = std::min(edges[i], size().width) - left;
        if (width <= 0) continue;
        float bottom = 0;
        for (const Rect& hole : holes_) {
            // Hole sides are stripe edges, so a hole spans a stripe fully or not at all.
            if (hole.x > left || hole.x + hole.width < left + width) continue;
            if (hole.y > bottom) canvas.drawRect({left, bottom, width, hole.y - bottom}, BLACK);
            bottom = std::max(bottom, hole.y + hole.height);
        }
        if (bottom < size().height) canvas.drawRect({left, bottom, width, size().height - bottom}, BLACK);
    }
}

}  // namespace slots
