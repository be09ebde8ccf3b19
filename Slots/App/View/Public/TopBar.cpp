#include "Slots/App/View/Public/TopBar.h"

#include "host/widget/HallFlyCoinEffect.h"

namespace slots {

void TopBar::flyCoinsInto(Point from, Point to, const std::string& reason) {
    auto& coins = host::HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition(from);
    coins.setEndPosition(to);
    coins.addEffectCallback(
        guarded(this, [reason](TopBar& bar) { bar.chips->setDelayAddingChips(reason, 0); }));
    coins.start();
}

}  // namespace slots
