#include "Slots/App/View/Kitten/SlotsKittenConfig.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

SlotsKittenRun findKittenRun(const std::vector<int>& topSymbols) {
    constexpr int MAX_START_COLUMN = 3;
    SlotsKittenRun run;
    if (topSymbols.empty() || !isKittenFriend(topSymbols.front())) return run;
    int symbol = topSymbols.front();
    for (int column = 2; column <= static_cast<int>(topSymbols.size()); ++column) {
        const int here = nth(topSymbols, column);
        if (here == symbol) {
            ++run.count;
        } else if (column <= MAX_START_COLUMN && isKittenTall(here)) {
            symbol = here;
            run = {column, 1};
        } else {
            break;
        }
    }
    return run;
}

std::optional<SlotsKittenCounter> SlotsKittenFeatureType(int id) {
    switch (id) {
        case SlotsKittenItemId::wawa:
            return SlotsKittenCounter::multiplier;
        case SlotsKittenItemId::teddy:
            return SlotsKittenCounter::spin;
        case SlotsKittenItemId::wesley:
            return SlotsKittenCounter::scatter;
        default:
            return {};
    }
}

int kittenCounterValue(SlotsKittenCounter counter, int friends) {
    const auto& values = config().friendCounterValues.at(static_cast<std::size_t>(counter));
    return values.at(static_cast<std::size_t>(std::clamp(friends, 0, 4)));
}

}  // namespace slots
