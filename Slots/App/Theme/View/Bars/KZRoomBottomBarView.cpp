/*
 * Connects the widgets of the themed bar to the spin, win and bet logic of the base class. init()
 * looks them up in the shared bar and hands most of them to the base class, while this class keeps
 * those for the bet and the free spins. The bet buttons change the bet through themeGame(), and
 * shownBet_ remembers the amount on the label so that a raise can be noticed. Before a spin, a
 * player who is low on chips may get an offer.
 */
#include "Slots/App/Theme/View/Bars/KZRoomBottomBarView.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"
#include "Slots/App/Theme/View/Bars/SlotsThemePromotion.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"

namespace slots {
namespace {
// The balance must be below this for an offer before a spin; with exactly 5000 chips there is
// none.
constexpr Chips MAX_CHIPS_FOR_OFFER = 5000;
// Wins above this are scaled to 85 %, so that the longer number takes less room. A win of exactly
// 100,000,000 keeps its full size.
constexpr Chips MAX_FULL_SIZE_WIN = 100'000'000;
}  // namespace

KZRoomBottomBarView::KZRoomBottomBarView(SlotsBaseGameView& gameView, Ref<KZBottomBarView> bar)
    : SlotsRoomBottomBar(gameView), bar_(std::move(bar)) {}

void KZRoomBottomBarView::init() {
    SlotsRoomBottomBar::init();
    setCascadeOpacity(true);
    add(bar_);
    // The layout has to be added before the lookups below, as they search the bar's panel for its
    // elements.
    bar_->addLayout("SlotsTheme/SlotsThemeRoomBar");
    Node& panel = bar_->panel();
    bindWidgets({.spin = need<Button>(panel, "spin"),
                 .payTable = need<Button>(panel, "paytable"),
                 .win = need<Label>(panel, "win"),
                 .freeSpinCount = need<Label>(panel, "freeSpinCount"),
                 .highRoller = need<Sprite>(panel, "highRoller"),
                 .highRollerFire = need<Sprite>(panel, "highRollerFire"),
                 .spinStyle = SlotsSpinButton::Style::Tinted});
    betBox_ = need(panel, "betBox");
    freeSpinBox_ = need(panel, "freeSpins");
    bet_ = need<Label>(panel, "bet");
    betDown_ = need<Button>(panel, "betDown");
    betUp_ = need<Button>(panel, "betUp");
    betDown_->onTap([this] { changeBet(false); });
    betUp_->onTap([this] { changeBet(true); });
}

void KZRoomBottomBarView::onEnter() {
    SlotsRoomBottomBar::onEnter();
    // Also sets the amount that refreshHighRollerButton() compares with. It starts at 0, so any
    // positive bet would otherwise count as raised.
    setLineAndBetLabel();
}

// ---- bet -------------------------------------------------------------------------------------------------

void KZRoomBottomBarView::setLineAndBetLabel() {
    shownBet_ = state().getTotalBet();
    bet_->setText(GameUtil::formatNumberWithFormat(shownBet_));
}

// Stops auto spin if a new level has raised the bet, as the player hasn't chosen the higher amount. The bet
// keeps its position in the new level's list.
void KZRoomBottomBarView::refreshHighRollerButton() {
    SlotsRoomBottomBar::refreshHighRollerButton();
    // shownBet_ still holds the amount on the label, so this check has to run before
    // setLineAndBetLabel() takes over the new bet. If the label says 500 and the new bet is 1000,
    // auto spin stops; with an equal or lower bet it goes on.
    if (isAutoSpin && state().getTotalBet() > shownBet_) stopAutoSpin();
}

void KZRoomBottomBarView::changeBet(bool isUp) {
    changeBetSetting(BetPart::Bet, [isUp] { isUp ? themeGame().addBet() : themeGame().subBet(); });
}

void KZRoomBottomBarView::setButtonEnabled(bool isEnabled) {
    betDown_->setEnabled(isEnabled);
    betUp_->setEnabled(isEnabled);
    SlotsRoomBottomBar::setButtonEnabled(isEnabled);
}

bool KZRoomBottomBarView::showsOfferBeforeSpin() {
    // The order matters: offerChips() comes last because it shows the offer and uses up one of the
    // day's showings. It must not run for a player with enough chips or while the machine is
    // behind a page.
    return gameData().getChips() < MAX_CHIPS_FOR_OFFER && !delegate.isBehindPage() && offerChips();
}

bool KZRoomBottomBarView::offerChips() {
    return SlotsThemePromotion::show();
}

// In themed worlds, the player can cash out only after the first guess or a failed command.
bool KZRoomBottomBarView::canCashOut() const {
    return delegate.gamble->isPlayedGambleGame;
}

// ---- win and free spins ----------------------------------------------------------------------------------

void KZRoomBottomBarView::setWinValue(Chips win) {
    SlotsRoomBottomBar::setWinValue(win);
    setIdleWinScale(win > MAX_FULL_SIZE_WIN ? 0.85F : 1);
}

void KZRoomBottomBarView::setFreespinCountVisible(bool isVisible) {
    // Each call leaves exactly one of the two boxes visible.
    freeSpinBox_->setVisible(isVisible);
    betBox_->setVisible(!isVisible);
}

std::optional<Point> KZRoomBottomBarView::getWinLabelPosition() const {
    return getWinLabelWorldPosition();
}

}  // namespace slots
