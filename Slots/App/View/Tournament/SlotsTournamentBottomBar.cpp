#include "Slots/App/View/Tournament/SlotsTournamentBottomBar.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/HostEvents.h"
#include "host/platform/TimeUtility.h"
#include "host/widget/HallArt.h"

namespace slots {
namespace {

constexpr float DESIGN_WIDTH = 1136;  // of the layout, which is scaled to the screen's width
constexpr double SECONDS_PER_HOUR = 3600;
constexpr Color DIMMED_TINT{110, 110, 110};

Ref<host::ScrollNumberWidgetContainer> rollingNumber(const Ref<Label>& label) {
    const auto number = host::ScrollNumberWidgetContainer::create(label);
    number->setTarget(0);
    return number;
}

void loadButtonPictures(Button& button, const std::string& picture, const std::string& disabled) {
    const std::string path = "SlotsTournament_btn_" + picture;
    button.setPictures(path + ".png", path + "_on.png", "SlotsTournament_btn_" + disabled + ".png");
}

}  // namespace

void SlotsTournamentBottomBar::init() {
    const auto layout = add(GameUtil::widgetFromLayoutFile("Slots/tournament/Slots_Tournamnet_BottomBar"));
    host::localizeTexts(*layout);
    const auto panel = need(*layout, "bar");
    panel->setAnchor(0.5F, 0);
    panel->setPosition(screenSize().width / 2, 0);
    panel->setScale(screenSize().width / DESIGN_WIDTH);

    btnSpin_ = need<Button>(*panel, "spin");
    btnSpin_->onTap([this] { onTapSpin(); });
    btnAutoSpin_ = need<Button>(*panel, "autoSpin");
    btnAutoSpin_->onTap([this] { onTapAutoSpin(); });
    scorePanel_ = need(*panel, "score");
    creditsPanel_ = need(*panel, "credits");
    imgFreeSpinBg_ = need(*panel, "freeSpins");
    imgFreeSpinBg_->setVisible(false);
    countdownLabel_ = need<Label>(*panel, "timeValue");
    countdownLabel_->setText("0");
    labelFreeSpin_ = need<Label>(*panel, "freeSpinCount");
    score_ = rollingNumber(need<Label>(*panel, "scoreValue"));
    credits_ = rollingNumber(need<Label>(*panel, "creditsValue"));

    BottomBar::init();
    refreshAutoSpinButton();
}

void SlotsTournamentBottomBar::update(double dt) {
    countDown(dt);
    refreshSpinButton();
    // Shows no free spins that the current spin has won before the reels stop.
    if (!delegate.isSpinning()) refreshFreeSpinCount();
}

// ---- countdown -------------------------------------------------------------------------------------------

void SlotsTournamentBottomBar::setCountdownTime(double seconds, bool isInit) {
    if (isInit || seconds < countdown_) countdown_ = seconds;
}

void SlotsTournamentBottomBar::countDown(double dt) {
    if (countdown_ <= 0) return;
    countdown_ -= dt;
    showTime(countdown_);
}

void SlotsTournamentBottomBar::showTime(double seconds) {
    const bool isLong = seconds >= SECONDS_PER_HOUR;
    countdownLabel_->setText(
        host::TimeUtility::getHourTimeStringFromSeconds(static_cast<std::int64_t>(seconds)));
    countdownLabel_->setFontSize(isLong ? 40 : 50);
    countdownLabel_->setPosition(countdownLabel_->parent()->size().center() +
                                 Point{isLong ? -6.F : -16.F, -23});
}

// ---- spins -----------------------------------------------------------------------------------------------

void SlotsTournamentBottomBar::onTapSpin() {
    if (canStop()) return delegate.stopSpin();
    if (delegate.checkCanPlay() && currentTournament()->tournamentCredits >= state().getTotalBet())
        startSpin();
}

void SlotsTournamentBottomBar::startSpin() {
    delegate.control->closePayTableView();
    if (delegate.isFreeSpin()) {
        if (!state().freeSpin()) return delegate.checkFreespin();
        refreshFreeSpinCount();
    }
    delegate.startSpin();
}

void SlotsTournamentBottomBar::refreshSpinButton() {
    const bool isStop = !delegate.isFreeSpin() && canStop();
    const bool canStart = !delegate.isFreeSpin() && delegate.offersSpin();
    if (std::exchange(isStopShown_, isStop) != isStop)
        loadButtonPictures(*btnSpin_, isStop ? "spin_stop" : "spin", isStop ? "spin_stop" : "spin_an");
    btnSpin_->setEnabled((isStop || canStart) && !isDimmed_);
}

void SlotsTournamentBottomBar::setSpinButtonDimmed(bool isDimmed) {
    isDimmed_ = isDimmed;
    for (const auto& button : {btnSpin_, btnAutoSpin_}) button->setColor(isDimmed ? DIMMED_TINT : WHITE);
    btnAutoSpin_->setTouchEnabled(!isDimmed);
}

// ---- auto spin -------------------------------------------------------------------------------------------

void SlotsTournamentBottomBar::onTapAutoSpin() {
    if (isAutoSpin) {
        stopAutoSpin();
        return;
    }
    isAutoSpin = true;
    if (delegate.checkCanPlay()) startSpin();
    refreshAutoSpinButton();
}

void SlotsTournamentBottomBar::stopAutoSpin() {
    isAutoSpin = false;
    refreshAutoSpinButton();
    delegate.stopAutoSpin();
}

void SlotsTournamentBottomBar::refreshAutoSpinButton() {
    const char* picture = isAutoSpin ? "stop" : "autospin";
    loadButtonPictures(*btnAutoSpin_, picture, picture);
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsTournamentBottomBar::setFreespinCountVisible(bool isVisible) {
    imgFreeSpinBg_->setVisible(isVisible);
    creditsPanel_->setVisible(!isVisible);
}

void SlotsTournamentBottomBar::refreshFreeSpinCount() {
    labelFreeSpin_->setText(std::to_string(state().freeSpinCount()));
}

}  // namespace slots
