#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/session/PlayerSettings.h"

namespace slots {
namespace {
constexpr float ABOVE_SPIN_BUTTON = 108;  // beside the reels, at the feet of who stands there
}  // namespace

void SlotsAutoSpinTip::show(SlotsBaseGameView& view) {
    const auto tip =
        view.add(create<Sprite>("Slots/SlotsCommon/Slots_autospin_help.png"), SlotsWidgetZIndex::SmallEffect);
    tip->setPosition(screenSize().width - tip->size().width / 2, ABOVE_SPIN_BUTTON + tip->size().height / 2);
    const auto text = tip->add(create<Label>(
        I18N("Hold the SPIN button") + "\n" + I18N("to spin automatically!"), GLOBAL_FONT_NAME_IOS(), 16.0F));
    text->setAlign(Align::Center);
    text->setMaxWidth(tip->size().width - 12);
    text->setPosition(tip->size().center() + Point{0, 7});  // the picture's lower edge is its pointer
    tip->run(act::repeat(2, act::sequence({act::moveBy(0.5, {0, 20}), act::moveBy(0.5, {0, -20})})));
    tip->run(act::sequence(
        {act::delay(2.8), act::call([] { host::PlayerSettings::sharedInstance().setIsSlotTipRemove(true); }),
         act::moveBy(2, {700, 0}), act::removeSelf()}));
}

}  // namespace slots
