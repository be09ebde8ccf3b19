#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonus.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "engine/base/Log.h"

namespace slots {
namespace {

template <class Pages, class... Args>
Ref<PushedWidget> createPage(std::string_view name, Args&&... args) {
    if (const auto* make = Pages::all().find(name)) return (*make)(std::forward<Args>(args)...);
    Log::error(config().machineName + ".json: unknown bonus page class \"" + std::string(name) + "\"");
    return nullptr;
}

}  // namespace

SlotsFlowBonus::SlotsFlowBonus() {
    name = SlotsStep::BonusGame;
    flowSort = SlotsWorkflowSort::BonusGame;
    delayTime = 0.5;
}

const SlotsBonusGamePages& SlotsFlowBonus::pages() const {
    static const SlotsBonusGamePages defaults;
    const auto& types = config().room.bonus.types;
    const auto found = types.find(state().bonusGame().bonusGameType);
    return found == types.end() ? defaults : found->second;
}

// ---- sequence of the pages -------------------------------------------------------------------------------

void SlotsFlowBonus::start() {
    // Silences the machine's music until the end page of the bonus game has closed. The pages play their own
    // music.
    soundHandle = resources().overrideMusic("");
    delegate->lineView->hideLine();
    const SlotsRoomPage& choose = config().room.bonus.choose;
    if (choose.view.empty()) {
        state().slotsCommand.enterBonusGame(false);
        startFlow();
        return;
    }
    pushWidget(createPage<BonusChoosePages>(choose.view, exit(&SlotsFlowBonus::chooseWidgetExit), *delegate),
               choose.place);
}

void SlotsFlowBonus::chooseWidgetExit(bool isSuccess) {
    if (isSuccess) {
        startFlow();
        return;
    }
    end();
}

void SlotsFlowBonus::startFlow() {
    const SlotsRoomPage& begin = pages().beginPage;
    if (begin.view.empty()) {
        beginWidgetExit();
    } else {
        pushWidget(createPage<BonusBeginPages>(begin.view, exit(&SlotsFlowBonus::beginWidgetExit)),
                   begin.place);
    }
}

void SlotsFlowBonus::beginWidgetExit() {
    const SlotsRoomPage& game = pages().game;
    pushWidget(createPage<BonusGamePages>(game.view.empty() ? "SlotsBonusWidget" : game.view, *delegate,
                                          exit(&SlotsFlowBonus::gameWidgetExit)),
               game.place);
}

void SlotsFlowBonus::gameWidgetExit(Chips winChips) {
    if (winChips < 0) {
        end();
        delegate->onBonusGameCompleted();  // restores what the pages have hidden
        return;
    }
    winChips_ = winChips;
    const SlotsRoomPage& lastPage = pages().endPage;
    pushWidget(createPage<BonusEndPages>(lastPage.view.empty() ? "SlotsBonusWinWidget" : lastPage.view,
                                         exit(&SlotsFlowBonus::endWidgetExit), winChips_, *delegate),
               lastPage.place);
}

void SlotsFlowBonus::endWidgetExit() {
    delegate->workflow.addFlyWinNumberFlow({.chips = winChips_});
    delegate->popups->addRateFlow();
    delegate->onBonusGameCompleted();
    end();
}

void SlotsFlowBonus::end() {
    cleanWidget();
    // Ends the silence, so that the machine's music plays while the win flies to the bottom bar.
    soundHandle.reset();
    isOver = true;
}

// ---- showing pages ---------------------------------------------------------------------------------------

void SlotsFlowBonus::pushWidget(const Ref<PushedWidget>& page, PagePlace place) {
    cleanWidget();
    widget_ = page;
    if (page) {
        placePage(*delegate, page, place);
    } else {
        isOver = true;
    }
}

void SlotsFlowBonus::cleanWidget() {
    if (const auto page = std::exchange(widget_, nullptr)) page->remove();
}

}  // namespace slots
