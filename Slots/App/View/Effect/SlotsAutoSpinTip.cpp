#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/session/PlayerSettings.h"

namespace slots {
namespace {
constexpr float SPIN_BUTTON = 96;    // its middle from the screen's right edge
constexpr float ABOVE_BUTTON = 110;  // from the screen's lower edge
constexpr float POINTER = 14;        // at the picture's lower edge
}  // namespace

void SlotsAutoSpinTip::show(SlotsBaseGameView& view) {
    const auto tip =
        view.add(create<Sprite>("Slots/SlotsCommon/Slots_autospin_help.png"), SlotsWidgetZIndex::SmallEffect);
    tip->setAnchor(0.5F, 0);
    tip->setPosition(screenSize().width - SPIN_BUTTON, ABOVE_BUTTON);
    const auto text = tip->add(create<Label>(
        I18N("Hold the SPIN button") + "\n" + I18N("to spin automatically!"), GLOBAL_FONT_NAME_IOS(), 16.0F));
    text->setAlign(Align::Center);
    text->setMaxWidth(tip->size().width - 28);
    text->setPosition(tip->size().center() + Point{0, POINTER / 2});
    tip->run(act::repeat(2, act::sequence({act::moveBy(0.5, {0, 20}), act::moveBy(0.5, {0, -20})})));
    tip->run(act::sequence(
        {act::delay(2.8), act::call([] { host::PlayerSettings::sharedInstance().setIsSlotTipRemove(true); }),
         act::moveBy(2, {700, 0}, Ease::in(3)), act::removeSelf()}));
}

}  // namespace slots
