#include "Slots/App/View/Public/SlotsRoomBottomBar.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsHighRollerButton.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"
#include "Slots/App/View/Public/SlotsPayTableWidget.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsPulsingLabel.h"
#include "host/HostEvents.h"
#include "host/ads/AdManager.h"

namespace slots {
namespace {

constexpr float PULSE = 1.2F;  // more would cover the field's caption

}  // namespace

SlotsRoomBottomBar::SlotsRoomBottomBar(SlotsBaseGameView& gameView) : BottomBar(gameView) {}

SlotsRoomBottomBar::~SlotsRoomBottomBar() {
    if (winNumber_) winNumber_->release();
}

void SlotsRoomBottomBar::drive(const Widgets& widgets) {
    btnSpin_ = widgets.spin;
    btnPayTable_ = widgets.payTable;
    btnPayTable_->onTap([this] { onPayTableView(); });
    spinButton_ = std::make_unique<SlotsSpinButton>(
        widgets.spin, SlotsSpinButton::Actions{
                          .onTap = [this] { onTapSpin(); },
                          .onHold = [this] { startAutoSpin(); },
                          .canHold = [this] { return !isAutoSpin && delegate.checkCanPlay(); },
                      });
    highRoller_ = std::make_unique<SlotsHighRollerButton>(widgets.highRoller, widgets.highRollerFire,
                                                          [this] { toggleHighRoller(); });
    freeSpinLabel_ = std::make_unique<SlotsPulsingLabel>(widgets.freeSpinCount, PULSE, 0.5);
    winLabel_ = std::make_unique<SlotsPulsingLabel>(widgets.win, PULSE, 0.3);
    widgets.win->setZ(1);
    winField_ = widgets.winField;
    winNumber_ = host::ScrollNumberWidgetContainer::create(widgets.win);
    winNumber_->setTarget(0);
    refreshSpinButton();
}

void SlotsRoomBottomBar::tick(double dt) {
    refreshSpinButton();
    btnPayTable_->setBright(canShowPayTable());
    spinButton_->tick(dt);
    winNumber_->update(dt);
}

// ---- spin button -----------------------------------------------------------------------------------------

void SlotsRoomBottomBar::refreshSpinButton() {
    spinButton_->show(spinButtonLook());
}

void SlotsRoomBottomBar::setSpinButtonVeiled(bool isVeiled) {
    spinButton_->setVeiled(isVeiled);
}

void SlotsRoomBottomBar::setButtonEnabled(bool isEnabled) {
    if (!delegate.isFreeSpin()) highRoller_->setTouchEnabled(isEnabled);
    refreshSpinButton();
}

std::optional<Point> SlotsRoomBottomBar::getSpinButtonPosition() const {
    return btnSpin_->worldPosition();
}

SlotsSpinButton::Look SlotsRoomBottomBar::spinButtonLook() const {
    using Picture = SlotsSpinButton::Picture;
    if (delegate.gamble->isOpen()) return {Picture::GAMBLE, canCashOut() && !delegate.gamble->isDealing};
    if (isAutoSpin && !delegate.isFreeSpin()) return {Picture::AUTOSPIN, true};
    if (delegate.isFreeSpin()) return {Picture::SPIN, SLOTS_FREE_SPIN_TEST};
    if (delegate.canStop()) return {Picture::STOP, true};
    return {Picture::SPIN, delegate.checkCanPlay()};
}

void SlotsRoomBottomBar::onTapSpin() {
    if (delegate.gamble->cashOut()) return;
    if (isAutoSpin && !delegate.isFreeSpin()) {
        stopAutoSpin();
    } else if (delegate.canStop()) {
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

void SlotsRoomBottomBar::startSpin() {
    closePayTableView();
    endWinShow();
    if (!delegate.isFreeSpin() && !checkEnoughChips()) {
        showNotEnoughChips();
        return;
    }
    if (!delegate.isFreeSpin() && showsOfferBeforeSpin()) {
        if (isAutoSpin) stopAutoSpin();
        return;
    }
    delegate.lineView->hideLine();
    delegate.lineBoxes->slide(false);
    setButtonEnabled(false);
    if (delegate.isFreeSpin()) {
        if (!state().freeSpin()) return delegate.checkFreespin();
        refreshFreeSpinCount();
    }
    delegate.startSpin();
}

bool SlotsRoomBottomBar::checkEnoughChips() const {
    return gameData().getChips() >= state().getTotalBet();
}

void SlotsRoomBottomBar::showNotEnoughChips() {
    if (isAutoSpin) stopAutoSpin();
    if (delegate.popups->offerHelp() || offerChips()) return;
    delegate.openPage(create<SlotsChipNeeded>(gameData().getChips(), state().getTotalBet()));
}

bool SlotsRoomBottomBar::offerChips() {
    return host::AdManager::sharedInstance().showPromotionAdNoChips();
}

// ---- stake -----------------------------------------------------------------------------------------------

void SlotsRoomBottomBar::changeBetSetting(bool isShowLineBox, bool isUp) {
    closePayTableView();  // the lines are shown on the reels
    resources().playMusicEffect(isUp ? "SlotsAudio_BetUp" : "SlotsAudio_BetDown");
    delegate.lineView->setVisible(true);
    delegate.lineBoxes->slide(isShowLineBox);
    setLineAndBetLabel();
    state().lineResults.drawBetLines();
    if (isShowLineBox) {
        delegate.lineView->showLine();
    } else {
        delegate.lineView->hideLine();
    }
    delegate.stopItemWinEffect();
    delegate.onBetChanged();
}

void SlotsRoomBottomBar::refreshHighRollerButton() {
    highRoller_->refresh();
    setLineAndBetLabel();
}

void SlotsRoomBottomBar::enableHighRollerButton(bool isEnabled) {
    highRoller_->setTouchEnabled(isEnabled);
}

void SlotsRoomBottomBar::toggleHighRoller() {
    state().setHighRoller(!state().isHighRoller());
    setLineAndBetLabel();
    delegate.onBetChanged();
}

// ---- win and free spins ----------------------------------------------------------------------------------

void SlotsRoomBottomBar::setWinValue(Chips win) {
    if (win > winValue_) winLabel_->pulse();
    if (win == 0) {
        winLabel_->reset();
        endWinShow();
    }
    winValue_ = win;
    winNumber_->setTarget(win);
}

std::optional<Point> SlotsRoomBottomBar::getWinLabelWorldPosition() const {
    const auto& label = winLabel_->label();
    return label->toWorld(label->size().center());
}

Rect SlotsRoomBottomBar::getWinFieldInWorld() const {
    return placeInWorld(*winField_);
}

void SlotsRoomBottomBar::refreshFreeSpinCount() {
    const std::string count = std::to_string(state().freeSpinCount());
    const auto& label = freeSpinLabel_->label();
    if (label->text() == count) return;
    label->setText(count);
    freeSpinLabel_->pulse();
}

// ---- pay table -------------------------------------------------------------------------------------------

// Also while he chooses his free spins: what they mean stands there.
bool SlotsRoomBottomBar::canShowPayTable() const {
    return delegate.workflow.getFlowByName(SlotsStep::FreeSpinStart) || delegate.checkCanPlay();
}

void SlotsRoomBottomBar::onPayTableView() {
    if (!payTablePage_ && canShowPayTable()) payTablePage_ = SlotsPayTableWidget::open(delegate);
}

void SlotsRoomBottomBar::closePayTableView() {
    if (const auto page = std::exchange(payTablePage_, nullptr)) page->close();
}

}  // namespace slots
