/*
 * Puts a page on the game view or on its table layer, at a z-order that fits the place. A z-order
 * counts only among children of the same parent, so parent and number must be changed together.
 */
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

void placePage(SlotsBaseGameView& gameView, const Ref<Node>& page, PagePlace place) {
    switch (place) {
        case PagePlace::OverScreen:
            gameView.add(page, SlotsWidgetZIndex::PushWidget);
            break;
        case PagePlace::OverReels:
            gameView.tableLayer->add(page, SlotsWidgetZIndex::GambleGameBg);
            break;
        case PagePlace::UnderReels:
            gameView.tableLayer->add(page, SlotsWidgetZIndex::SpinItems - 1);
            break;
        case PagePlace::UnderTable:
            gameView.add(page, SlotsWidgetZIndex::TableBg - 1);
            break;
    }
}

}  // namespace slots
