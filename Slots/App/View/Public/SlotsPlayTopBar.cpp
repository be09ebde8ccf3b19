#include "Slots/App/View/Public/SlotsPlayTopBar.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"

namespace slots {

void SlotsPlayTopBar::countChipsOn(const Ref<Label>& label) {
    chips_ = std::make_unique<SlotsChipsCounter>(label, gameData().getChips());
}

void SlotsPlayTopBar::tick(double dt) {
    if (!pauseAddingChips) chips_->tick(dt);
}

void SlotsPlayTopBar::setMyChips(Chips chips, bool needRefresh) {
    chips_->setChips(chips);
    if (needRefresh) refreshMyChips();
}

void SlotsPlayTopBar::setDelayAddingChips(const std::string& reason, Chips chips) {
    chips_->setDelayAddingChips(reason, chips);
}

void SlotsPlayTopBar::refreshMyChips(bool notScroll) {
    chips_->refresh(!notScroll);
}

void SlotsPlayTopBar::leaveMachine() {
    if (!std::exchange(hasLeaveRoom_, true)) edition().leaveMachine(state().roomName());
}

}  // namespace slots
