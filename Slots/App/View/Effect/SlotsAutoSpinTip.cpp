#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/session/SessionManager.h"

namespace slots {

void SlotsAutoSpinTip::show(SlotsBaseGameView& view) {
    const auto tip =
        view.add(create<Sprite>("Slots/SlotsCommon/Slots_autospin_help.png"), SlotsWidgetZIndex::SmallEffect);
    tip->setPosition(screenSize().width - tip->size().width / 2 - 20, 150 + tip->size().height / 2);
    tip->run(act::repeat(2, act::sequence({act::moveBy(0.5, {0, 20}), act::moveBy(0.5, {0, -20})})));
    tip->run(act::sequence({act::delay(2.8),
                            act::call([] { host::SessionManager::sharedManager().setIsSlotTipRemove(true); }),
                            act::moveBy(2, {700, 0}), act::removeSelf()}));
}

}  // namespace slots
