#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"

#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsHint.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "host/session/PlayerSettings.h"

namespace slots {
namespace {
constexpr float BUTTON_TOP = 1.75F;  // by the height of the spin button's middle, in bars of any size
constexpr float POINTER = 12;        // at the picture's lower edge
constexpr float MARGIN = 4;
}  // namespace

void SlotsAutoSpinTip::show(SlotsBaseGameView& view) {
    const auto tip =
        view.add(create<Sprite>("Slots/SlotsCommon/Slots_autospin_help.png"), SlotsWidgetZIndex::SmallEffect);
    tip->setAnchor(0.5F, 0);
    const Point button = view.bottomBar->getSpinButtonPosition().value_or(Point{screenSize().width, 0});
    tip->setPosition(std::min(button.x, screenSize().width - tip->size().width / 2 - MARGIN),
                     button.y * BUTTON_TOP);
    const auto text = tip->add(create<Label>(
        I18N("Hold the SPIN button") + "\n" + I18N("to spin automatically!"), GLOBAL_FONT_NAME_IOS(), 18.0F));
    text->setAlign(Align::Center);
    text->setMaxWidth(tip->size().width - 20);
    text->setPosition(tip->size().center() + Point{0, POINTER / 2});
    tip->run(act::repeat(2, act::sequence({act::moveBy(0.5, {0, 20}), act::moveBy(0.5, {0, -20})})));
    sendOff(*tip);
}

void SlotsAutoSpinTip::sendOff(Node& tip) {
    constexpr double READ = 2.8;
    const auto remember = [] { host::PlayerSettings::sharedInstance().setIsSlotTipRemove(true); };
    tip.run(act::sequence(
        {act::delay(READ), act::call(remember), act::moveBy(2, {700, 0}, Ease::in(3)), act::removeSelf()}));
    fadeAtSpin(tip, [&tip, remember] {
        remember();
        tip.remove();
    });
}

}  // namespace slots
