#include "Slots/App/View/Public/SlotsRoomBottomBar.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"
#include "Slots/App/View/Public/SlotsPayTableWidget.h"
#include "host/HostEvents.h"
#include "host/ads/AdManager.h"

namespace slots {

SlotsRoomBottomBar::~SlotsRoomBottomBar() = default;

void SlotsRoomBottomBar::init() {
    listen<host::SlotsScriptSpinTestMessage>(host::events(), [this](const auto& event) {
        const auto wanted = SlotsSpinTestValue(event.result);
        if (!wanted.empty()) startSpin(wanted);
    });
}

// ---- spin button -----------------------------------------------------------------------------------------

SlotsSpinButton::Look SlotsRoomBottomBar::spinButtonLook() const {
    using Picture = SlotsSpinButton::Picture;
    if (delegate.gamble->isOpen()) return {Picture::GAMBLE, true};
    if (isAutoSpin && !delegate.isFreeSpin()) return {Picture::AUTOSPIN, true};
    if (delegate.isFreeSpin()) return {Picture::SPIN, SLOTS_FREE_SPIN_TEST};
    if (delegate.isSpinning()) return {canStopSpin_ ? Picture::STOP : Picture::SPIN, canStopSpin_};
    return {Picture::SPIN, delegate.checkCanPlay()};
}

void SlotsRoomBottomBar::onTapSpin() {
    if (delegate.gamble->cashOut()) return;
    if (isAutoSpin && !delegate.isFreeSpin()) {
        stopAutoSpin();
    } else if (canStopSpin_) {
        delegate.stopSpin();
    } else if (delegate.checkCanPlay() || (SLOTS_FREE_SPIN_TEST && delegate.isFreeSpin())) {
        startSpin();
    }
}

void SlotsRoomBottomBar::startAutoSpin() {
    if (!delegate.checkCanPlay()) return;
    isAutoSpin = true;
    startSpin();
}

void SlotsRoomBottomBar::stopAutoSpin() {
    isAutoSpin = false;
    refreshSpinButton();
    delegate.stopAutoSpin();
}

// ---- start of a spin -------------------------------------------------------------------------------------

void SlotsRoomBottomBar::startSpin(const std::vector<int>& testCode) {
    closePayTableView();
    endWinShow();
    if (!delegate.isFreeSpin() && !checkEnoughChips()) {
        showNotEnoughChips();
        return;
    }
    delegate.lineView->hideLine();
    delegate.lineBoxes->slide(false);
    setButtonEnabled(false);
    if (delegate.isFreeSpin()) {
        if (!state().freeSpin()) {
            delegate.checkFreespin();
            return;
        }
        onFreeSpinUsed();
    }
    delegate.startSpin(testCode);
}

bool SlotsRoomBottomBar::checkEnoughChips() const {
    return gameData().getChips() >= state().getTotalBet();
}

void SlotsRoomBottomBar::showNotEnoughChips() {
    if (isAutoSpin) stopAutoSpin();
    if (host::AdManager::sharedInstance().showPromotionAdNoChips()) return;
    add(create<SlotsChipNeeded>(gameData().getChips(), state().getTotalBet()), SlotsWidgetZIndex::PushWidget);
}

// ---- pay table -------------------------------------------------------------------------------------------

void SlotsRoomBottomBar::onPayTableView() {
    if (payTablePage_ || !delegate.checkCanPlay()) return;
    payTablePage_ = SlotsGameFactory::createPayTableWidget(delegate);
    if (!payTablePage_) return;
    payTablePage_->setPosition(screenSize().center());
    placePage(delegate, payTablePage_, config().room.payTable.place);
}

void SlotsRoomBottomBar::closePayTableView() {
    const auto page = std::exchange(payTablePage_, nullptr);
    if (!page) return;
    page->removeChild();
    page->remove();
}

}  // namespace slots
