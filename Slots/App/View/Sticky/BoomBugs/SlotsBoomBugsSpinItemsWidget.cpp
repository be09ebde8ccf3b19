#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsItemSprite.h"

namespace slots {

Ref<SlotsItemSprite> SlotsBoomBugsSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsBoomBugsItemSprite>(id);
}

// Adds a ladybird that comes alternately from the right and from the left.
void SlotsBoomBugsSpinItemsWidget::addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z) {
    auto& ladybird = static_cast<SlotsBoomBugsItemSprite&>(*pin);
    ladybird.comesFromLeft = stickyWildList.size() % 2 == 0;
    ladybird.screenScale = delegate.tableScale();
    delegate.featureEffectLayer->add(pin, z);
}

void SlotsBoomBugsSpinItemsWidget::playAllWildAnimation() {
    if (stickyWildList.empty()) return;
    for (const auto& [key, pin] : stickyWildList)
        if (!pin->isSticking) static_cast<SlotsBoomBugsItemSprite&>(*pin).stickyWild();
    playSound("SlotsAudio_wild");
}

}  // namespace slots
