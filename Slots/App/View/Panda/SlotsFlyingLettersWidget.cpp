#include "Slots/App/View/Panda/SlotsFlyingLettersWidget.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Panda/SlotsPandaLetters.h"

namespace slots {
namespace {
constexpr double LANDING_DELAY_SECONDS = 0.3;
}

bool SlotsFlyingLettersWidget::checkAllCompleted() {
    return Engine::get().director().time() >= lastLandingTime_;
}

void SlotsFlyingLettersWidget::onColumnSpinCompleted() {
    SlotsPandaSpinItemsWidget::onColumnSpinCompleted();
    showFeatureElementFly(landedColumns());
}

void SlotsFlyingLettersWidget::showFeatureElementFly(int column) {
    if (const auto cell = letterCell(column)) showElementFly(*cell);
}

// Lets a letter fly to its cell, in the same size as on its symbol.
void SlotsFlyingLettersWidget::showElementFly(Cell cell) {
    const auto letter = delegate.add(create<Node>(), SlotsWidgetZIndex::TopBar - 3);
    letter->add(create<Sprite>(SlotsPandaLetters::picture(cell.col)))
        ->setScale(item(cell)->scaleX() * delegate.tableScale());
    const Point rest = getElementDefaultPosition(cell.col, cell.row);
    const Flight flight = startFlight(*letter, cell.col, delegate.toLocal(itemPanel->toWorld(rest)));
    letter->run(
        act::sequence({flight.path, act::call([this, cell] { showLetter(cell); }), act::removeSelf()}));
    lastLandingTime_ =
        std::max(lastLandingTime_, Engine::get().director().time() + flight.seconds + LANDING_DELAY_SECONDS);
}

// Whether a symbol may occur in a hidden row. A scatter in the last one would appear at the upper edge when a
// column bounces.
bool SlotsFlyingLettersWidget::canScrollPast(int id, Cell cell) const {
    return id != config().scatterElementId || cell.row != itemList.rows();
}

}  // namespace slots
