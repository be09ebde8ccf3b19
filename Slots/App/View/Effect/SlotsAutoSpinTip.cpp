#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "host/session/PlayerSettings.h"

namespace slots {
namespace {
// The tip lies on the bottom bar, between MAX BET and the spin button.
constexpr Point BUTTON_OFFSET{-92, -20};
constexpr float FULL_SIZE_BUTTON_Y = 61;  // height of the spin button at which the tip has its full size
constexpr float POINTER_WIDTH = 16;       // width of the arrow at the picture's right edge
}  // namespace

void SlotsAutoSpinTip::show(SlotsBaseGameView& view) {
    if (host::PlayerSettings::sharedInstance().getIsSlotTipRemove()) return;
    const auto tip =
        view.add(create<Sprite>("Slots/SlotsCommon/Slots_autospin_help.png"), SlotsWidgetZIndex::SmallEffect);
    tip->setAnchor(1, 0.5F);
    const Point button =
        view.bottomBar->getSpinButtonPosition().value_or(Point{screenSize().width, FULL_SIZE_BUTTON_Y});
    tip->setScale(button.y / FULL_SIZE_BUTTON_Y);
    tip->setPosition(button + BUTTON_OFFSET * tip->scaleX());
    const auto text = tip->add(create<Label>(
        I18N("Hold the SPIN button") + "\n" + I18N("to spin automatically!"), GLOBAL_FONT_NAME_IOS(), 21.0F));
    text->setAlign(Align::Center);
    text->setMaxWidth(tip->size().width - 28);
    text->setPosition(tip->size().center() - Point{POINTER_WIDTH / 2, 0});
    tip->run(act::repeat(2, act::sequence({act::moveBy(0.5, {0, 20}), act::moveBy(0.5, {0, -20})})));
    onTipRemove(*tip);
}

void SlotsAutoSpinTip::onTipRemove(Node& tip) {
    constexpr double READING_SECONDS = 2.8;
    const auto remember = [] { host::PlayerSettings::sharedInstance().setIsSlotTipRemove(); };
    tip.run(act::sequence(
        {act::delay(READING_SECONDS), act::call(remember), act::moveBy(2, {700, 0}), act::removeSelf()}));
}

}  // namespace slots
