#include "Slots/App/View/FiveDragon/SlotsFiveDragonShowAllWinFlow.h"

#include <algorithm>
#include <array>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {
namespace {

// Positions on the badge, relative to its centre.
constexpr float NUMBER_OFFSET_Y = 10;
constexpr float SIGN_X = -5, TWO_DIGIT_SIGN_X = -20;

constexpr std::array RATIOS_WITH_PICTURE{2, 3, 5, 7, 10, 20, 40};

std::string numberPicture(int ratio) {
    const bool hasPicture = std::ranges::find(RATIOS_WITH_PICTURE, ratio) != RATIOS_WITH_PICTURE.end();
    return "Slots_allwin_" + std::to_string(hasPicture ? ratio : RATIOS_WITH_PICTURE.front()) + ".png";
}

}  // namespace

SlotsFiveDragonShowAllWinFlow::SlotsFiveDragonShowAllWinFlow(int ratio) : ratio_(ratio) {
    name = "FiveDragonAllWin";
    flowSort = SlotsWorkflowSort::ChipsUpping - 1;
}

void SlotsFiveDragonShowAllWinFlow::start() {
    panel_ = delegate->add(create<Panel>(screenSize()), SlotsWidgetZIndex::SmallEffect);
    const auto badge = panel_->add(createBadge());
    badge->setPosition(screenSize().center());
    badge->setScale(0);
    badge->run(
        act::sequence({act::scaleTo(0.3, 1.5F), act::scaleTo(0.1, 1), act::delay(1.1), act::call([this] {
                           cleanup();
                           isOver = true;
                       })}));
}

Ref<Node> SlotsFiveDragonShowAllWinFlow::createBadge() const {
    auto badge = create<Sprite>("Slots_allwin_bg.png");
    const Point middle = badge->size().center();
    const auto words = badge->add(create<Sprite>("Slots_allwin.png"));
    words->setAnchor(0.5F, 0);
    words->setPosition(middle);

    const auto sign = badge->add(create<Sprite>("Slots_allwin__x.png"));
    sign->setAnchor(1, 1);
    sign->setPosition(middle + Point{ratio_ >= 10 ? TWO_DIGIT_SIGN_X : SIGN_X, -NUMBER_OFFSET_Y});
    const auto number = badge->add(create<Sprite>(numberPicture(ratio_)));
    number->setAnchor(0, 0.5F);
    number->setPosition(sign->position() - Point{0, sign->size().height / 2});
    return badge;
}

void SlotsFiveDragonShowAllWinFlow::cleanup() {
    if (panel_) panel_->remove();
}

}  // namespace slots
