#include "Slots/App/View/Public/TopBar.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "host/widget/HallFlyCoinEffect.h"

namespace slots {

void TopBar::setExit(Ref<Button> button) {
    exit_ = std::move(button);
    exit_->setTouchSize({exit_->size().width * 2, exit_->size().height * 2});
    exit_->onTap([this] { onBack(); });
}

void TopBar::onBack() {
    edition().leaveMachine(state().roomName());
}

void TopBar::update(double) {
    if (exit_) exit_->setCostly(state().freeSpins() || currentTournament());
}

void TopBar::flyCoinsInto(Point from, Point to, const std::string& reason) {
    auto& coins = host::HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition(from);
    coins.setEndPosition(to);
    coins.addEffectCallback(
        guarded(this, [reason](TopBar& bar) { bar.chips->setDelayAddingChips(reason, 0); }));
    coins.start();
}

}  // namespace slots
