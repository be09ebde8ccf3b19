#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/PassingShow.h"
#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsItemSprite.h"

namespace slots {

Ref<SlotsItemSprite> SlotsBoomBugsSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsBoomBugsItemSprite>(id);
}

void SlotsBoomBugsSpinItemsWidget::celebrateScatters() {
    SlotsStickySpinItemsWidget::celebrateScatters();
    addPassingShow(delegate, machineResource("Spine/blast"), screenSize().center(),
                   SlotsWidgetZIndex::SmallEffect);
}

void SlotsBoomBugsSpinItemsWidget::addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z) {
    // One from the right, one from the left.
    std::static_pointer_cast<SlotsBoomBugsItemSprite>(pin)->comesFromLeft = stickyWildList.size() % 2 == 0;
    delegate.featureEffectLayer->add(pin, z);
}

void SlotsBoomBugsSpinItemsWidget::playAllWildAnimation() {
    if (stickyWildList.empty()) return;
    for (const auto& [key, pin] : stickyWildList)
        std::static_pointer_cast<SlotsBoomBugsItemSprite>(pin)->stickyWild();
    playSound("SlotsAudio_wild");
}

}  // namespace slots
