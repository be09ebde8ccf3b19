#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

void SlotsSpinFlowStripItem::onItemWrapped(SlotsItemSprite& item, int by) {
    const auto found = std::ranges::find(column_.items, &item, &Ref<SlotsItemSprite>::get);
    const auto place = static_cast<std::size_t>(found - column_.items.begin());
    if (isOnLastRound(item)) {
        showResult(place);
    } else {
        rolledIn_.erase(place);  // the player's stop may have come in between
        item.changeItem(getSpinResultItemId(showingStripNum_, false));
    }
    showingStripNum_ += by;
}

void SlotsSpinFlowStripItem::showResult(std::size_t place) {
    if (!rolledIn_.insert(place).second) return;
    const int row = static_cast<int>(place) + 1;
    const int id = getSpinResultItemId(row, true);
    changeItem(*column_.items[place], id);
    column_.items[place]->setDefaultZ(delegate->itemZ(id, row));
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
    for (std::size_t place = 0; place < column_.items.size(); ++place) showResult(place);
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
