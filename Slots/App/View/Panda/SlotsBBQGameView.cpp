#include "Slots/App/View/Panda/SlotsBBQGameView.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/View/Panda/SlotsBBQSpinItemsWidget.h"
#include "Slots/App/View/Panda/SlotsPandaTipBar.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsBBQGameView>("SlotsBBQGameView");
constexpr double FIRE_DELAY_SECONDS = 4.7;  // from the start of the celebration
}  // namespace

void SlotsBBQGameView::loadBg() {
    SlotsPandaGameView::loadBg();
    if (language() == LANGUAGETYPE::SPANISH || language() == LANGUAGETYPE::ITALIAN)
        tipBar->setTitleWidth(0.85F);
}

Ref<SlotsSpinItemsWidget> SlotsBBQGameView::createSpinItemsView() {
    return create<SlotsBBQSpinItemsWidget>(*this);
}

void SlotsBBQGameView::addScatterFlow() {
    SlotsPandaGameView::addScatterFlow();
    workflow.addHandlerFlow(
        {.name = "changeFreeSpinBg", .sort = SlotsWorkflowSort::Scatter - 1, .delay = FIRE_DELAY_SECONDS},
        [this] { changeFreeSpinBg(true); });
}

}  // namespace slots
