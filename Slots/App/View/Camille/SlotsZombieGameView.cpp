#include "Slots/App/View/Camille/SlotsZombieGameView.h"

#include "Slots/App/View/Camille/SlotsZombieFeatureBonusView.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsZombieGameView>("SlotsZombieGameView");
}  // namespace

SlotsCamilleFrame SlotsZombieGameView::freeSpinFrame() const {
    return {.offsetY = 78,
            .firstTitle = {206.5F, -125.5F},
            .titleOffsets = {{{-0.1F, 0}, {2.1F, 1.7F}, {3, 4.2F}, {0.4F, 1.5F}}}};
}

Ref<Node> SlotsZombieGameView::createLetterPage(std::vector<int> values, std::function<void()> onPicked) {
    return create<SlotsZombieFeatureBonusView>(std::move(values), std::move(onPicked));
}

}  // namespace slots
