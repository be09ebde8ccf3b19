#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsSpinItemsWidget.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/PassingShow.h"
#include "Slots/App/View/Sticky/BoomBugs/SlotsBoomBugsItemSprite.h"
#include "Slots/App/View/Sticky/BoomBugs/SlotsBugPrank.h"

namespace slots {
namespace {
constexpr int MOST_PRANKS = 3;  // at a time
}

Ref<SlotsItemSprite> SlotsBoomBugsSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsBoomBugsItemSprite>(id);
}

void SlotsBoomBugsSpinItemsWidget::celebrateScatters() {
    SlotsStickySpinItemsWidget::celebrateScatters();
    addPassingShow(delegate, machineResource("Spine/blast"), screenSize().center(),
                   SlotsWidgetZIndex::SmallEffect);
}

void SlotsBoomBugsSpinItemsWidget::addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z) {
    const auto ladybird = std::static_pointer_cast<SlotsBoomBugsItemSprite>(pin);
    const auto entry = std::ranges::find(stickyWildList, pin, [](const auto& wild) { return wild.second; });
    const Cell cell{entry->first / 100, entry->first % 100};
    const int number = static_cast<int>(stickyWildList.size());
    // One from the right, one from the left.
    ladybird->comesFromLeft = number % 2 == 0;
    ladybird->onLanded = [this, cell] { addClasp(cell); };
    delegate.featureEffectLayer->add(ladybird, z);
    // Those of a series that the player comes back to are there all at once.
    const auto onTheirWay =
        std::ranges::count_if(stickyWildList, [](const auto& wild) { return wild.second->isSticking; });
    if (onTheirWay <= MOST_PRANKS)
        delegate.featureEffectLayer->add(createBugPrank(*this, cell, number - 1), z);
}

void SlotsBoomBugsSpinItemsWidget::playAllWildAnimation() {
    if (stickyWildList.empty()) return;
    for (const auto& [key, pin] : stickyWildList)
        std::static_pointer_cast<SlotsBoomBugsItemSprite>(pin)->stickyWild();
    playSound("SlotsAudio_wild");
}

}  // namespace slots
