#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonus.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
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
    Log::error("no bonus page \"" + std::string(name) + "\"");
    return nullptr;
}

const BonusRoomRow* rowOf(const std::string& room) {
    const auto& rows = SlotsBonusGameConfig();
    const auto found = rows.find(room);
    return found == rows.end() ? nullptr : &found->second;
}

}  // namespace

SlotsFlowBonus::SlotsFlowBonus() : bonusConfig_(rowOf(state().roomName)) {
    name = SlotsStep::BonusGame;
    flowSort = SlotsWorkflowSort::BonusGame;
    delayTime = 0.5;
}

void SlotsFlowBonus::update(double dt) {
    if (!isBonusStart_) {
        delayTime -= dt;
        if (delayTime > 0) return;
        isBonusStart_ = true;
        startChooseFlow();
    }
    if (const auto page = widget_) page->tick(dt);
}

const BonusTypeRow* SlotsFlowBonus::typeRow() const {
    if (!bonusConfig_) return nullptr;
    const auto found = bonusConfig_->types.find(state().bonusGameType);
    return found == bonusConfig_->types.end() ? nullptr : &found->second;
}

// ---- from page to page -----------------------------------------------------------------------------------

void SlotsFlowBonus::startChooseFlow() {
    delegate->lineView->setVisible(false);  // until the next spin
    if (!bonusConfig_ || !bonusConfig_->choose) {
        state().slotsCommand.enterBonusGame(false);
        startFlow();
        return;
    }
    const BonusPageRow& choose = *bonusConfig_->choose;
    pushWidget(createPage<BonusChoosePages>(choose.view, exit(&SlotsFlowBonus::chooseWidgetExit), *delegate),
               &choose);
}

void SlotsFlowBonus::chooseWidgetExit(bool isSuccess) {
    if (isSuccess) {
        startFlow();
        return;
    }
    endRefused();
}

void SlotsFlowBonus::startFlow() {
    const BonusTypeRow* row = typeRow();
    const bool hasBeginPage = row && row->beginPage && !row->beginPage->view.empty();
    if (hasBeginPage) {
        pushWidget(createPage<BonusBeginPages>(row->beginPage->view, exit(&SlotsFlowBonus::beginWidgetExit)),
                   nullptr);
    } else {
        beginWidgetExit();
    }
}

void SlotsFlowBonus::beginWidgetExit() {
    const BonusTypeRow* row = typeRow();
    pushWidget(createGameWidget(), row ? &row->game : nullptr);
}

Ref<PushedWidget> SlotsFlowBonus::createGameWidget() {
    const BonusTypeRow* row = typeRow();
    const std::string_view view = row && !row->game.view.empty() ? row->game.view : "SlotsBonusWidget";
    return createPage<BonusGamePages>(view, *delegate, exit(&SlotsFlowBonus::gameWidgetExit));
}

void SlotsFlowBonus::gameWidgetExit(Chips winChips) {
    if (winChips < 0) {
        endRefused();
        return;
    }
    winChips_ = winChips;
    const BonusTypeRow* row = typeRow();
    const std::string_view view =
        row && !row->endPage.view.empty() ? row->endPage.view : "SlotsBonusWinWidget";
    pushWidget(createPage<BonusEndPages>(view, exit(&SlotsFlowBonus::endWidgetExit), winChips_, *delegate),
               row ? &row->endPage : nullptr);
}

void SlotsFlowBonus::endWidgetExit() {
    delegate->addFlyWinNumberFlow({.chips = winChips_});
    delegate->popups->addRateFlow();
    delegate->onBonusGameCompleted();
    cleanWidget();
    isOver = true;
}

// The server has refused: the room gets back what the pages have taken away.
void SlotsFlowBonus::endRefused() {
    resources().playMusicBackground(true);
    cleanWidget();
    isOver = true;
    delegate->onBonusGameCompleted();
}

// ---- pages on the screen ---------------------------------------------------------------------------------

void SlotsFlowBonus::pushWidget(const Ref<PushedWidget>& page, const BonusPageRow* place) {
    cleanWidget();
    widget_ = page;
    if (!page) {
        isOver = true;
        return;
    }
    if (place && place->insideTable) {
        delegate->tableLayer->add(page, place->zOrder.value_or(SlotsWidgetZIndex::GambleGameBg));
    } else {
        delegate->add(page, SlotsWidgetZIndex::PushWidget);
    }
}

void SlotsFlowBonus::cleanWidget() {
    if (const auto page = std::exchange(widget_, nullptr)) page->leave();
}

}  // namespace slots
