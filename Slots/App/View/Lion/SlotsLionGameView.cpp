#include "Slots/App/View/Lion/SlotsLionGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Lion/SlotsLionFullScreenWidget.h"
#include "Slots/App/View/Sticky/SlotsStripSpinItemsWidget.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsLionGameView>("SlotsLionGameView");

}  // namespace

void SlotsLionGameView::loadUI() {
    SlotsBaseGameView::loadUI();
    featureEffectLayer->setVisible(false);
}

Ref<SlotsSpinItemsWidget> SlotsLionGameView::createSpinItemsView() {
    return create<SlotsStripSpinItemsWidget>(*this);
}

void SlotsLionGameView::onSlotsRoomJoinSucceed(const RoomState& room) {
    SlotsBaseGameView::onSlotsRoomJoinSucceed(room);
    if (state().hasNewFreeSpins()) addLionFlow(SlotsWorkflowSort::FullScreen);
}

void SlotsLionGameView::spinCompleted(bool isTimeout) {
    if (!isTimeout && hasOnlyBonusSymbols()) addLionFlow(SlotsWorkflowSort::Megawin - 1);
    SlotsBaseGameView::spinCompleted(isTimeout);
}

bool SlotsLionGameView::hasOnlyBonusSymbols() const {
    for (int column = 1; column <= config().tableColumnCount; ++column)
        for (int row = 1; row <= config().tableRowCount; ++row)
            if (state().getSpinResult(column, row) != config().bonusElementId) return false;
    return true;
}

void SlotsLionGameView::addLionFlow(int sort) {
    workflow.addPushFlow({.sort = sort}, [this] { return createScatterEffectWidget(); });
}

Ref<PushedWidget> SlotsLionGameView::createScatterEffectWidget() {
    return create<SlotsLionFullScreenWidget>();
}

}  // namespace slots
