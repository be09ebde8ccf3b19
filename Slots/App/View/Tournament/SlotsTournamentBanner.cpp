#include "Slots/App/View/Tournament/SlotsTournamentBanner.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {
namespace {

void addLabel(Node& banner, const std::string& text, float fontSize, Point fromMiddle) {
    const auto label = banner.add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), fontSize));
    label->setPosition(banner.size().center() + fromMiddle);
}

}  // namespace

void SlotsTournamentBanner::showWelcomeView(SlotsBaseGameView& view) {
    const auto banner =
        view.add(create<Sprite>("SlotsTournament_congratulation_bg.png"), SlotsWidgetZIndex::PushWidget);
    banner->setPosition(screenSize().width / 2, screenSize().height + 100);
    addLabel(*banner, I18N("You have joined the tournament!"), 24, {0, -20});
    banner->run(act::sequence(
        {act::moveBy(1, {0, -300}), act::delay(2), act::moveBy(1, {0, 300}), act::removeSelf()}));
}

void SlotsTournamentBanner::showWinValueAnimation(SlotsBaseGameView& view, Chips win) {
    const auto banner =
        view.add(create<Sprite>("SlotsTournament_rank_bg.png"), SlotsWidgetZIndex::SmallEffect);
    banner->setPosition(screenSize().center() + Point{0, 50});
    const auto icon = banner->add(create<Sprite>("SlotsTournament_win_chips_icon.png"));
    icon->setPosition(banner->size().center() + Point{-100, -5});
    addLabel(*banner, GameUtil::formatNumberWithFormat(win), 60, {20, 0});
    banner->run(act::sequence({act::delay(1.5), act::scaleTo(0.5, 0), act::removeSelf()}));
}

}  // namespace slots
