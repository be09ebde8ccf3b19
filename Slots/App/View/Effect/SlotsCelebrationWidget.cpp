#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

#include "Common/Widget/Shade.h"

namespace slots {

void SlotsCelebrationWidget::loadUI() {
    setSize(screenSize());
    celebration_ = add(create<SlotsWinCelebration>(look_, winValue_, [this] { close(); }));
    onBackKey(*this, [this] { celebration_->skip(); });
}

void SlotsCelebrationWidget::tick(double dt) {
    celebration_->tick(dt);
}

}  // namespace slots
