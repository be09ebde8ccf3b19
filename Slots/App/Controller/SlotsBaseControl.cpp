#include "Slots/App/Controller/SlotsBaseControl.h"

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsPayTableWidget.h"
#include "Slots/App/View/Public/TopBar.h"
#include "engine/base/ClassName.h"
#include "host/session/SessionManager.h"

namespace slots {

void SlotsBaseControl::init() {
    for (const std::string& name :
         {className(typeid(*this)), std::string("SlotsBaseControl"), std::string("SlotsControl")})
        printAppStateFunctionCallLog("+ {}:ctor", name);
    printAppStateFunctionCallLog("SlotsControl delegate = {}", className(typeid(delegate)));
    if (hasSeats()) delegate.loadPlayerPanel();
    delegate.addBars(loadTopBar(), loadBottomBar());
}

TopBar& SlotsBaseControl::topBar() const {
    return *delegate.topBar;
}

BottomBar& SlotsBaseControl::bottomBar() const {
    return *delegate.bottomBar;
}

void SlotsBaseControl::onEnter() {
    printAppStateFunctionCallLog("SlotsBaseControl:onEnter");
    registerEvents();
    setPlayerLevel();
}

void SlotsBaseControl::onExit() {
    printAppStateFunctionCallLog("SlotsBaseControl:onExit");
    subscriptions_.clear();
}

// ---- chips and wins --------------------------------------------------------------------------------------

void SlotsBaseControl::setShowWinValue(Chips win) {
    showWinValue = win;
    refreshShowWinValue();
}

void SlotsBaseControl::refreshShowWinValue() {
    bottomBar().setWinValue(showWinValue);
}

void SlotsBaseControl::chipsUppingAfterSpin(Chips win) {
    addShowWinValue(win);
    addHoldingWin(-win);
    refreshChips();
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsBaseControl::setStartFreespin() {
    setHoldingWin(0);
    setShowWinValue(state().freeSpins()->initialWin);
    bottomBar().setFreespinCountVisible(true);
}

void SlotsBaseControl::setEndFreespin() {
    state().setSeriesWin(showWinValue);
    bottomBar().setFreespinCountVisible(false);
}

// ---- room and bars ---------------------------------------------------------------------------------------

void SlotsBaseControl::joinRoomSucceed(const JoinRoomSucceedMessage& message) {
    delegate.onJoinRoomSucceed(message);
    host::SessionManager::sharedManager().setSlotsGameRoomName(message.room);
}

void SlotsBaseControl::onPayTableView() {
    if (!payTablePage_ && delegate.checkCanPlay()) payTablePage_ = SlotsPayTableWidget::open(delegate);
}

void SlotsBaseControl::closePayTableView() {
    if (const auto page = std::exchange(payTablePage_, nullptr)) page->close();
}

}  // namespace slots
