#include "Slots/App/View/Kitten/SlotsKittenLineContainer.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Kitten/SlotsKittenStateManager.h"

namespace slots {

Point SlotsKittenLineContainer::columnCorner(int column) const {
    constexpr int TOP_LINE = 1;
    return basePosition + getItemPosition(TOP_LINE, column);
}

void SlotsKittenLineContainer::addOneLine(int line) {
    const bool showsBetLines = state().lineResults.drawLineType() == DrawLineType::kDrawBetLine;
    if (showsBetLines || kittenState().checkAwardType() == SlotsKittenAwardType::noAward)
        SlotsLineContainer::addOneLine(line);
}

}  // namespace slots
