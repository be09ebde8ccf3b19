#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

void SlotsColumnFlowItem::itemsMove(float distance) {
    const float loopHeight = column_.pitch * static_cast<float>(column_.items.size());
    const float top = loopHeight - column_.pitch;
    for (const auto& item : column_.items) {
        const float y = item->position().y + distance;
        if (distance <= 0 && y < -column_.pitch) {
            item->setY(y + loopHeight);
            onItemWrapped(*item, 1);
        } else if (distance > 0 && y >= top) {
            item->setY(y - loopHeight);
            onItemWrapped(*item, -1);
        } else {
            item->setY(y);
        }
    }
}

Point SlotsColumnFlowItem::restPositionOf(std::size_t place) const {
    const float offset = column_.pitch * static_cast<float>(place);
    return column_.restPosition + Point{0, column_.isSortDesc ? offset : -offset};
}

void SlotsColumnFlowItem::moveToDefaultPosition() {
    for (std::size_t place = 0; place < column_.items.size(); ++place) {
        SlotsItemSprite& item = *column_.items[place];
        item.setPosition(restPositionOf(place));
        // Updates the z-order, which depends on the symbol: columns with strips change their symbols while
        // they move.
        item.setLocalZOrder(delegate->itemZ(item.itemId, static_cast<int>(place) + 1));
        item.showNormal();
    }
}

}  // namespace slots
