#include "Slots/App/Theme/View/Bars/KZTopBarView.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"
#include "Slots/App/View/Public/SlotsChipsCounter.h"
#include "host/platform/ScriptProxy.h"

namespace slots {

KZTopBarView::KZTopBarView(SlotsBaseGameView& gameView, Ref<KZBottomBarView> bar)
    : TopBar(gameView), bar_(std::move(bar)) {}

KZTopBarView::~KZTopBarView() = default;

void KZTopBarView::init() {
    setCascadeOpacity(true);
    chips_ = std::make_unique<SlotsChipsCounter>(bar_->chipsLabel(), gameData().getChips());
    const auto home = add(create<Button>("slots_btn_exit.png", "slots_btn_exit_on.png"));
    home->setName("exit");
    home->setPosition(home->size().width, screenSize().height - home->size().height * 0.6F);
    host::ScriptProxy::setTouchSize(home, {home->size().width * 2, home->size().height * 2});
    home->onTap([this] { onHome(); });
}

void KZTopBarView::onHome() {
    if (!std::exchange(hasLeaveRoom_, true)) edition().leaveMachine(state().roomName());
}

// ---- chips -----------------------------------------------------------------------------------------------

void KZTopBarView::tick(double dt) {
    if (!pauseAddingChips) chips_->tick(dt);
}

void KZTopBarView::setMyChips(Chips chips, bool needRefresh) {
    chips_->setChips(chips);
    if (needRefresh) refreshMyChips();
}

void KZTopBarView::setDelayAddingChips(const std::string& reason, Chips chips) {
    chips_->holdBack(reason, chips);
}

void KZTopBarView::refreshMyChips(bool notScroll) {
    chips_->refresh(!notScroll);
}

std::optional<Chips> KZTopBarView::shownChips() const {
    return chips_->shown();
}

void KZTopBarView::flyCoins() {
    flyCoinsInto(bar_->progressPosition(), bar_->coinPosition(), "LevelUp");
}

void KZTopBarView::flyCollectBonusCoins() {
    const Size screen = screenSize();
    flyCoinsInto({screen.width - 100, screen.height - 135}, bar_->coinPosition(), "CollectBonus");
}

// ---- level and places ------------------------------------------------------------------------------------

void KZTopBarView::updatePlayerLevel() {
    bar_->updatePlayerLevel();
}

std::optional<Point> KZTopBarView::getChipsLabelPosition() const {
    return bar_->coinPosition();
}

std::optional<Point> KZTopBarView::getProgressPosition() const {
    return bar_->progressPosition();
}

}  // namespace slots
