#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkFreeSpinEffectView.h"

#include "Slots/App/StateAs.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkGameView.h"

namespace slots {

void SlotsCyberpunkFreeSpinEffectView::onAnimationEvent(const std::string& event) {
    auto& view = viewAs<SlotsCyberpunkGameView>(delegate);
    if (show == DragonShow::RedDragonFire) {
        if (event == "Event") view.hideItemsToTop();
        if (event == "Event3") view.shakeMainWidget();
        if (event == "Event1") view.showItemsFromTop();
    } else if (show == DragonShow::BlueDragonFreeze) {
        if (event == "Event2") view.hideItemsByBlue();
        if (event == "Event1") view.freezeItems();
    }
}

}  // namespace slots
