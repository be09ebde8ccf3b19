/*
 * Fades in a picture of instructions over half a second, as a child of the page's skeleton, so it
 * is placed relative to that.
 */
#include "Slots/App/View/Farm/Egypt/SlotsEgyptOldBonusWidget.h"

namespace slots {
namespace {
const bool registered = BonusGamePages::all().add<SlotsEgyptOldBonusWidget>("SlotsEgyptOldBonusWidget");
}

void SlotsEgyptOldBonusWidget::onAppeared() {
    const auto tip = skeletonNode->add(create<Sprite>("Slots_old_bonus_tips_text.png"));
    tip->setPosition(0, 259);
    tip->setScale(1.2F);
    tip->setOpacity(0);
    tip->run(act::fadeIn(0.5));
}

}  // namespace slots
