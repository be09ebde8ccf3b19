#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

void SlotsSpinFlowStripItem::onItemWrapped(SlotsItemSprite& item, int by) {
    item.changeItem(getSpinResultItemId(showingStripNum_, false));
    showingStripNum_ += by;
}

int SlotsSpinFlowStripItem::getSpinResultItemId(int row, bool withResult) const {
    const SlotsBaseStateManager& model = *app().stateManager;
    int id = model.getSpinResultFromStrip(column_.number, row, withResult);
    if (row != static_cast<int>(column_.items.size())) return id;
    for (const int hidden : hideOnLastRow_) {
        if (id == hidden) id = model.getSpinResultFromStrip(column_.number, row + 1);
    }
    return id;
}

void SlotsSpinFlowStripItem::moveToResultPosition() {
    SlotsSpinFlowItem::moveToResultPosition();
    int row = 0;
    for (const auto& item : column_.items) {
        const int id = getSpinResultItemId(++row, true);
        changeItem(*item, id);
        item->setLocalZOrder(app().stateManager->getItemZOrder(id));
    }
}

void SlotsSpinFlowStripItem::changeItem(SlotsItemSprite& item, int id) const {
    if (delegate->isStickyFreeSpin && id == config().wildElementId) {
        item.isStickyWild = true;
        const auto& looks = config().stickyWildLooks;
        if (!looks.empty())
            id = looks[static_cast<std::size_t>(
                Engine::get().random().whole(0, static_cast<int>(looks.size()) - 1))];
    }
    item.changeItem(id);
}

}  // namespace slots
