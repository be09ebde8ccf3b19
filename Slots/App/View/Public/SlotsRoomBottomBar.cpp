#include "Slots/App/View/Public/SlotsRoomBottomBar.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsHighRollerButton.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"
#include "Slots/App/View/Public/SlotsPulsingLabel.h"
#include "host/HostEvents.h"
#include "host/ads/AdManager.h"

namespace slots {
namespace {

constexpr SlotsPulsingLabel::Pulse WIN_PULSE{.maxScale = 3, .time = 0.3};
constexpr SlotsPulsingLabel::Pulse FREE_SPIN_PULSE{.maxScale = 4, .time = 0.5};

}  // namespace

SlotsRoomBottomBar::SlotsRoomBottomBar(SlotsBaseGameView& gameView) : BottomBar(gameView) {}

SlotsRoomBottomBar::~SlotsRoomBottomBar() = default;

void SlotsRoomBottomBar::bindWidgets(const Widgets& widgets) {
    btnSpin_ = widgets.spin;
    widgets.payTable->onTap([this] { delegate.control->onPayTableView(); });
    spinButton_ = std::make_unique<SlotsSpinButton>(
        widgets.spin, widgets.spinStyle,
        SlotsSpinButton::Actions{
            .onTap = [this] { onTapSpin(); },
            .onHold = [this] { startAutoSpin(); },
            .canHold = [this] { return !isAutoSpin && delegate.checkCanPlay(); },
        });
    highRoller_ = std::make_unique<SlotsHighRollerButton>(widgets.highRoller, widgets.highRollerFire,
                                                          [this] { onHighRoller(); });
    freeSpinLabel_ = std::make_unique<SlotsPulsingLabel>(widgets.freeSpinCount, FREE_SPIN_PULSE);
    winLabel_ = std::make_unique<SlotsPulsingLabel>(widgets.win, WIN_PULSE);
    widgets.win->setZ(1);
    widgets.win->setText("0");
    refreshSpinButton();
}

void SlotsRoomBottomBar::update(double dt) {
    refreshSpinButton();
    // Updates the number only between spins, as it would reveal the result.
    if (!delegate.isSpinning()) refreshFreeSpinCount();
    spinButton_->tick(dt);
}

// ---- spin button -----------------------------------------------------------------------------------------

void SlotsRoomBottomBar::refreshSpinButton() {
    spinButton_->show(spinButtonState());
}

void SlotsRoomBottomBar::setButtonEnabled(bool isEnabled) {
    if (!delegate.isFreeSpin()) highRoller_->setTouchEnabled(isEnabled);
}

std::optional<Point> SlotsRoomBottomBar::getSpinButtonPosition() const {
    return btnSpin_->worldPosition();
}

SlotsSpinButton::State SlotsRoomBottomBar::spinButtonState() const {
    using Picture = SlotsSpinButton::Picture;
    if (delegate.gamble->isShowGambleGame())
        return {Picture::GAMBLE, canCashOut() && !delegate.gamble->isGettingCard};
    const auto& series = state().freeSpins();
    if (series && series->isOnScreen()) return {Picture::SPIN, SLOTS_FREE_SPIN_TEST};
    if (isAutoSpin) return {Picture::AUTOSPIN, true};
    if (canStop()) return {Picture::STOP, true};
    return {Picture::SPIN, delegate.offersSpin()};
}

void SlotsRoomBottomBar::onTapSpin() {
    if (delegate.gamble->cashOut()) return;
    if (isAutoSpin && !delegate.isFreeSpin()) {
        stopAutoSpin();
    } else if (canStop()) {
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
    delegate.stopAutoSpin();
}

// ---- start of a spin -------------------------------------------------------------------------------------

void SlotsRoomBottomBar::startSpin() {
    delegate.control->closePayTableView();
    stopFireOnWin();
    if (!delegate.isFreeSpin() && (!checkEnoughChips() || showsOfferBeforeSpin())) {
        if (isAutoSpin) stopAutoSpin();
        if (!checkEnoughChips()) showNotEnoughChips();
        return;
    }
    delegate.lineBoxes->slide(false);
    setButtonEnabled(false);
    if (delegate.isFreeSpin()) {
        if (!state().freeSpin()) return delegate.checkFreespin();
        refreshFreeSpinCount();
        freeSpinLabel_->pulse();
    }
    delegate.startSpin();
}

bool SlotsRoomBottomBar::checkEnoughChips() const {
    return gameData().getChips() >= state().getTotalBet();
}

void SlotsRoomBottomBar::showNotEnoughChips() {
    // Opens nothing over an open page: there only auto spin can run out of chips, and it just stops.
    if (delegate.isBehindPage() || offerChips()) return;
    delegate.openPage(create<SlotsChipNeeded>(gameData().getChips(), state().getTotalBet()));
}

bool SlotsRoomBottomBar::offerChips() {
    return host::AdManager::sharedInstance().showPromotionAdNoChips();
}

// ---- bet -------------------------------------------------------------------------------------------------

bool SlotsRoomBottomBar::changeBetSetting(BetPart part, const std::function<void()>& change) {
    if (!delegate.checkCanPlay()) return false;
    const Chips before = state().getTotalBet();
    change();
    const Chips now = state().getTotalBet();
    const bool isUp = part != BetPart::Both && now > before;
    playCommonSound(isUp ? "SlotsAudio_BetUp" : "SlotsAudio_BetDown");
    delegate.stopAllWinEffect();
    state().lineResults.drawBetLines();
    showBetLines(part != BetPart::Bet);
    delegate.onBetChanged();
    return now != before;
}

void SlotsRoomBottomBar::showBetLines(bool isShown) {
    delegate.lineBoxes->slide(isShown);
    if (isShown) delegate.lineView->showLine();
}

void SlotsRoomBottomBar::refreshHighRollerButton() {
    highRoller_->refresh();
}

void SlotsRoomBottomBar::onHighRoller() {
    if (delegate.checkCanPlay()) delegate.showHighRoller(!state().isHighRoller());
}

// ---- win and free spins ----------------------------------------------------------------------------------

void SlotsRoomBottomBar::setWinValue(Chips win) {
    if (win > winValue_) winLabel_->pulse();
    if (win == 0) {
        winLabel_->reset();
        stopFireOnWin();
    }
    winValue_ = win;
    winLabel_->label()->setText(GameUtil::formatNumberWithFormat(win));
}

void SlotsRoomBottomBar::setIdleWinScale(float part) {
    winLabel_->setIdleScale(part);
}

std::optional<Point> SlotsRoomBottomBar::getWinLabelWorldPosition() const {
    const auto& label = winLabel_->label();
    return label->toWorld(label->size().center());
}

void SlotsRoomBottomBar::refreshFreeSpinCount() {
    freeSpinLabel_->label()->setText(std::to_string(state().freeSpinCount()));
}

}  // namespace slots
