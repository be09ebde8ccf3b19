#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

namespace slots {

void SlotsCelebrationWidget::loadUI() {
    setSize(screenSize());
    add(create<SlotsWinCelebration>(look_, winValue_, [this] { closeView(); }));
}

}  // namespace slots
