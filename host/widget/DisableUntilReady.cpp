#include "host/widget/DisableUntilReady.h"

#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"

namespace host {

using namespace engine;

void restUntilReady(Node& way, Label& words, std::function<int()> secondsLeft) {
    const auto show = [&way, &words, text = words.text(), secondsLeft = std::move(secondsLeft)] {
        const int left = secondsLeft();
        words.setText(left > 0 ? TimeUtility::getHourTimeStringFromSeconds(left) : text);
        way.setTouchEnabled(left == 0);
        if (auto* face = dynamic_cast<Button*>(words.parent())) face->setBright(left == 0);
    };
    show();
    way.every(0.25, [show](double) { show(); });
}

void restWhileEmpty(Node& way, Label& words, StoreTab tab) {
    restUntilReady(way, words, [tab] { return AdManager::sharedInstance().getStoreTimeLeft(tab); });
}

}  // namespace host
