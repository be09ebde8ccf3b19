/*
 * Lays the titles out in a row from left to right and shows at most one at a time.
 */
#include "Slots/App/View/Camille/SlotsCamilleColumnTitles.h"

namespace slots {

void SlotsCamilleColumnTitles::loadFeatureMultiple(Node& frame, const SlotsCamilleFrame& places) {
    float left = places.firstTitle.x;
    for (const Point offset : places.titleOffsets) {
        // Numbering continues from titles_, so load only once.
        const std::string picture = "Slots_feature_title_" + std::to_string(titles_.size() + 1) + ".png";
        const auto title = frame.add(create<Sprite>(picture));
        title->setAnchor(0, 0.5F);
        title->setPosition(Point{left, frame.size().height + places.firstTitle.y} + offset);
        title->setVisible(false);
        // Includes the offset: a title 100 wide at 240 + 5 puts the next at 345.
        left = title->position().x + title->size().width;
        titles_.push_back(title);
    }
}

void SlotsCamilleColumnTitles::setFeatureTitle(int column) {
    // Index 0 is reel 2, so 0 and 1 hide all titles.
    for (std::size_t i = 0; i < titles_.size(); ++i)
        titles_[i]->setVisible(static_cast<int>(i) + 2 == column);
}

std::optional<Point> SlotsCamilleColumnTitles::titlePosition(int column) const {
    // Column 1 wraps to a huge index, which the bounds check rejects.
    const auto index = static_cast<std::size_t>(column - 2);
    if (index >= titles_.size()) return {};
    return titles_[index]->position() + Point{titles_[index]->size().width / 2, 0};
}

}  // namespace slots
