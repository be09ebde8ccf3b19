/*
 * Polls a function for the seconds left and sets the label's text, the control's touch and the
 * look of the button around the label to match.
 */
#include "host/widget/DisableUntilReady.h"

#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"

namespace host {

using namespace engine;

void disableUntilReady(Node& control, Label& label, std::function<int()> secondsLeft) {
    // Remembers the label's present text to restore it later, so translate the title before this
    // call. Both nodes are held by reference and must outlive the timer.
    const auto show = [&control, &label, text = label.text(), secondsLeft = std::move(secondsLeft)] {
        const int left = secondsLeft();
        label.setText(left > 0 ? TimeUtility::getHourTimeStringFromSeconds(left) : text);
        control.setTouchEnabled(left == 0);
        if (auto* button = dynamic_cast<Button*>(label.parent())) button->setEnabledLook(left == 0);
    };
    show();
    control.every(0.25, [show](double) { show(); });
}

void disableWhileSoldOut(Node& control, Label& label, StoreTab tab) {
    disableUntilReady(control, label, [tab] { return AdManager::sharedInstance().getStoreTimeLeft(tab); });
}

}  // namespace host
