#include "Slots/App/View/Adventure/SlotsDragonSpinItemsWidget.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Adventure/SlotsDragonFlight.h"
#include "Slots/App/View/Effect/Quake.h"

namespace slots {
namespace {

constexpr int FLIGHT_Z = SlotsWidgetZIndex::TableFg + 1;  // behind words and numbers
constexpr int CRACKS_Z = -1;
constexpr double FLIGHT_OF_EGG = 0.34, RED_FLIGHT = 3.6;
constexpr int MOST_THROWS = 3;
constexpr const char* THROWN = "thrown";

// Where the dragon lives: beside the reels, as far as the screen goes.
Point nest() {
    const Size screen = screenSize();
    return {std::min(screen.width / 2 + 450, screen.width - 40), screen.height / 2 + 40};
}

}  // namespace

Point SlotsDragonSpinItemsWidget::onScreen(Point place) const {
    return delegate.toLocal(featureLayout->toWorld(place));
}

void SlotsDragonSpinItemsWidget::startSpin() {
    areThrown_ = false;
    SlotsAdventureSpinItemsWidget::startSpin();
}

// ---- the red dragon --------------------------------------------------------------------------------------

// Over the board with fire, and then from throw to throw: each from the far side of the cell, so that the
// core crosses the reels.
void SlotsDragonSpinItemsWidget::showRedFlight() {
    const Point middle = onScreen(Point{itemPanel->size().width, itemPanel->size().height} * 0.5F);
    std::vector<SlotsDragonFlight::Stop> way{
        {0, nest()}, {0.42, middle + Point{230, 90}}, {0.86, middle + Point{-300, -20}}};
    const std::vector<Cell> cells = cellsOfEggs();
    for (int i = 0; i < MOST_THROWS; ++i) {
        const float side = i % 2 ? 1 : -1;
        Point place{side * 250, side * -150};
        if (i < static_cast<int>(cells.size())) {
            const Cell cell = cells[static_cast<std::size_t>(i)];
            const Point away = middle - onScreen(getElementDefaultPostion(cell.col, cell.row));
            place = {away.x * 0.6F + (away.x < 0 ? -150.0F : 150.0F), away.y < 0 ? -130.0F : 140.0F};
        }
        way.push_back({FIRST_THROW + NEXT_THROW * i, middle + place});
    }
    way.push_back({RED_FLIGHT - 0.55, middle + Point{300, 130}});
    way.push_back({RED_FLIGHT, nest()});
    const auto flight = delegate.add(create<SlotsDragonFlight>("fire", way), FLIGHT_Z);
    flight->breathe(0.2, 0.95);
    flight_ = flight;
    showGhosts(BOARD_FADES, fireLight());
    throwEggs(cells);
}

// They lie there already when the result falls in behind them.
void SlotsDragonSpinItemsWidget::throwEggs(const std::vector<Cell>& cells) {
    int order = 0;
    for (const Cell cell : cells) {
        const auto egg = featureLayout->add(createSymbol(config().wildElementId));
        egg->setName(THROWN);
        egg->setPosition(getElementDefaultPostion(cell.col, cell.row));
        egg->setVisible(false);
        egg->run(act::sequence({act::delay(FIRST_THROW + NEXT_THROW * std::min(order, MOST_THROWS - 1)),
                                act::call([this, &egg = *egg, order] { hurl(egg, order); })}));
        ++order;
    }
}

void SlotsDragonSpinItemsWidget::dropEgg(SlotsAdventureItemSprite& egg) {
    bool hasBeenThrown = false;
    while (const auto thrown = featureLayout->childByName(THROWN)) {
        thrown->remove();
        hasBeenThrown = true;
    }
    areThrown_ = areThrown_ || hasBeenThrown;
    if (!areThrown_) return SlotsAdventureSpinItemsWidget::dropEgg(egg);
    egg.showScriptAnimationOnce();
}

void SlotsDragonSpinItemsWidget::hurl(SlotsAdventureItemSprite& egg, int order) {
    const Point rest = egg.position();
    const auto flight = flight_.lock();
    const Point from =
        flight ? featureLayout->toLocal(delegate.toWorld(flight->head())) : rest + Point{0, 300};
    const Point arc{(from.x + rest.x) / 2, std::max(from.y, rest.y) + 130};
    const float size = egg.scaleX();
    egg.setVisible(true);
    egg.setPosition(from);
    egg.setScale(size * 0.4F);
    egg.run(act::scaleTo(FLIGHT_OF_EGG, size * 1.35F, Ease::out()));
    egg.run(act::rotateBy(FLIGHT_OF_EGG, from.x > rest.x ? -360 : 360));
    egg.run(act::sequence(
        {act::bezierTo(FLIGHT_OF_EGG, arc, arc, rest, Ease::in(1.6)), act::call([this, &egg, order, size] {
             egg.setScale(size);
             strike(egg, order);
         })}));
}

// It bounces, and its cell cracks.
void SlotsDragonSpinItemsWidget::strike(SlotsAdventureItemSprite& egg, int order) {
    const auto cracks = featureLayout->add(create<Sprite>("flight_cracks.png"), CRACKS_Z);
    cracks->setPosition(egg.position());
    cracks->setRotation(static_cast<float>(order) * 70);
    cracks->setScale(0.4F);
    cracks->run(act::scaleTo(0.12, 1.5F, Ease::out()));
    cracks->run(act::sequence({act::delay(1.2), act::fadeOut(0.4), act::removeSelf()}));
    strewEmbers(egg.position());
    egg.run(act::jumpBy(0.42, {}, 44, 2));
    run(quake(1));
    playSound("SlotsAudio_wild");
}

void SlotsDragonSpinItemsWidget::strewEmbers(Point from) {
    constexpr int EMBERS = 10;
    constexpr double FLIES = 0.7;
    for (int i = 0; i < EMBERS; ++i) {
        const auto ember = featureLayout->add(create<Sprite>("flight_ember.png"));
        const float side = static_cast<float>(i - EMBERS / 2) * 34;
        const auto high = static_cast<float>(Engine::get().random().whole(50, 130));
        ember->setPosition(from);
        ember->run(act::jumpBy(FLIES, {side, -70}, high, 1));
        ember->run(act::sequence({act::scaleTo(FLIES, 0.3F, Ease::in()), act::removeSelf()}));
    }
}

// ---- the blue dragon -------------------------------------------------------------------------------------

void SlotsDragonSpinItemsWidget::showBlueFlight() {
    const int column = featureStrips().empty() ? tableColumnCount : featureStrips().back() + 1;
    const Point top = onScreen(getElementDefaultPostion(column, 1));
    const float foot = onScreen(getElementDefaultPostion(column, tableRowCount)).y;
    const auto flight =
        delegate.add(create<SlotsDragonFlight>(
                         "ice", std::vector<SlotsDragonFlight::Stop>{{0, nest()},
                                                                     {0.4, {top.x + 60, top.y - 120}},
                                                                     {0.75, {top.x - 240, top.y - 20}},
                                                                     {1.05, {top.x - 40, top.y + 90}},
                                                                     {1.45, {top.x, foot}},
                                                                     {1.75, {top.x + 160, foot - 60}},
                                                                     {2.2, nest()}}),
                     FLIGHT_Z);
    flight->breathe(1, 1.5);
    flight_ = flight;
}

}  // namespace slots
