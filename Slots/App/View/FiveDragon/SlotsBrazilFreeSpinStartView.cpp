/*
 * Adapts the door page to floats that have a second tap area each. A tap on either area leads to
 * the same choice in the base class, and both areas are enabled and disabled together.
 */
#include "Slots/App/View/FiveDragon/SlotsBrazilFreeSpinStartView.h"

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = StartPages::all().add<SlotsBrazilFreeSpinStartView>("SlotsBrazilFreeSpinStartView");

constexpr Size TOUCH_MARGIN{20, 30};  // added to the size of each touch area

}  // namespace

void SlotsBrazilFreeSpinStartView::loadUI() {
    SlotsFiveDragonFreeSpinStartView::loadUI();
    playScript(*bigDoor, "animation_select_bg");
}

Ref<Node> SlotsBrazilFreeSpinStartView::secondHitArea(int number) const {
    return need(*imgBg, "plumes" + std::to_string(number));
}

void SlotsBrazilFreeSpinStartView::prepareDoor(int number) {
    for (const auto& area : {door(number), secondHitArea(number)}) {
        area->onTap([this, number] { onSelectFreeGames(number); });
        // Enlarges the touch area beyond the picture: 100 by 80 becomes 120 by 110.
        area->setTouchSize(
            {area->size().width + TOUCH_MARGIN.width, area->size().height + TOUCH_MARGIN.height});
    }
    // The plumes serve only as a touch area, so they are made transparent rather than hidden.
    secondHitArea(number)->setOpacity(0);
}

void SlotsBrazilFreeSpinStartView::setDoorsEnabled(bool isEnabled) {
    SlotsFiveDragonFreeSpinStartView::setDoorsEnabled(isEnabled);
    for (int number = 1; number <= DOORS; ++number) secondHitArea(number)->setTouchEnabled(isEnabled);
}

void SlotsBrazilFreeSpinStartView::startAnimation() {
    // The doors vanish at once here, without the fade and the moving big door of the base class.
    for (int number = 1; number <= DOORS; ++number) door(number)->setVisible(false);
    playOpening();
}

}  // namespace slots
