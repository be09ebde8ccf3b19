#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkSpinItemsWidget.h"

#include <cmath>
#include <numbers>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkGameView.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkItemSprite.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsDragonFlight.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsGhostReels.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr Color FIRE{255, 150, 190}, ICE{140, 220, 255};
constexpr int GHOSTS_Z = 4;  // behind the wilds of the dragons
constexpr double BOARD_IS_GONE = 0.8;

// Seconds of the red flight: the board has burnt at the first of them.
constexpr double FIRST_THROW = 1.3, NEXT_THROW = 0.5, FLIGHT_OF_CORE = 0.34, RED_FLIGHT = 3.6;
constexpr double CORES_ARE_KNOWN = 1.12;
constexpr int MOST_THROWS = 3;

// Where the dragon lives: beside the reels, as far as the screen goes.
Point nest() {
    const Size screen = screenSize();
    return {std::min(screen.width / 2 + 450, screen.width - 40), screen.height / 2 + 40};
}

}  // namespace

Ref<SlotsAdventureItemSprite> SlotsCyberpunkSpinItemsWidget::createSymbol(int id) {
    return create<SlotsCyberpunkItemSprite>(id, featureMode());
}

Point SlotsCyberpunkSpinItemsWidget::onScreen(Point place) const {
    return delegate.toLocal(featureLayout->toWorld(place));
}

// ---- reels of light while the board is empty -------------------------------------------------------------

void SlotsCyberpunkSpinItemsWidget::showGhosts(double delay, Color color) {
    endGhosts();
    const auto ghosts = create<SlotsGhostReels>(*this, color);
    ghosts_ = ghosts;
    ghosts->setVisible(false);
    ghosts->run(act::sequence({act::delay(delay), act::show()}));
    add(ghosts, GHOSTS_Z);
}

void SlotsCyberpunkSpinItemsWidget::endGhosts() {
    if (const auto ghosts = ghosts_.lock()) ghosts->leave();
    ghosts_.reset();
}

void SlotsCyberpunkSpinItemsWidget::setResultItems() {
    SlotsAdventureSpinItemsWidget::setResultItems();
    endGhosts();
}

void SlotsCyberpunkSpinItemsWidget::startSpin() {
    endGhosts();
    SlotsAdventureSpinItemsWidget::startSpin();
}

void SlotsCyberpunkSpinItemsWidget::freeSpinCompleted() {
    endGhosts();
    SlotsAdventureSpinItemsWidget::freeSpinCompleted();
}

void SlotsCyberpunkSpinItemsWidget::onSpinTimeOut(bool needAlert) {
    endGhosts();
    SlotsAdventureSpinItemsWidget::onSpinTimeOut(needAlert);
}

// ---- the red dragon --------------------------------------------------------------------------------------

// Over the board with fire, and then from throw to throw: each from the far side of the cell, so that the
// core crosses the reels.
void SlotsCyberpunkSpinItemsWidget::showRedFlight() {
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
    const auto flight = delegate.add(create<SlotsDragonFlight>("fire", way), SlotsWidgetZIndex::PushWidget);
    flight->breathe(0.2, 0.95);
    flight_ = flight;
    showGhosts(BOARD_IS_GONE, FIRE);
}

void SlotsCyberpunkSpinItemsWidget::showEgg(SlotsAdventureItemSprite& egg, int order) {
    egg.setVisible(false);
    egg.run(act::sequence({act::delay(FIRST_THROW - CORES_ARE_KNOWN + NEXT_THROW * order),
                           act::call([this, &egg, order] { hurl(egg, order); })}));
}

void SlotsCyberpunkSpinItemsWidget::hurl(SlotsAdventureItemSprite& egg, int order) {
    const Point rest = egg.position();
    const auto flight = flight_.lock();
    const Point from =
        flight ? featureLayout->toLocal(delegate.toWorld(flight->head())) : rest + Point{0, 300};
    const Point arc{(from.x + rest.x) / 2, std::max(from.y, rest.y) + 130};
    const float size = egg.scaleX();
    egg.setVisible(true);
    egg.setPosition(from);
    egg.setScale(size * 0.4F);
    egg.run(act::scaleTo(FLIGHT_OF_CORE, size * 1.35F, Ease::out()));
    egg.run(act::rotateBy(FLIGHT_OF_CORE, from.x > rest.x ? -360 : 360));
    egg.run(act::sequence(
        {act::bezierTo(FLIGHT_OF_CORE, arc, arc, rest, Ease::in(1.6)), act::call([this, &egg, order, size] {
             egg.setScale(size);
             strike(egg, order);
         })}));
}

// The more have struck already, the harder the city shakes; current leaps from one to the next.
void SlotsCyberpunkSpinItemsWidget::strike(SlotsAdventureItemSprite& egg, int order) {
    egg.showScriptAnimationOnce();
    static_cast<SlotsCyberpunkGameView&>(delegate).shackMainWidget(order + 1);
    playSound("SlotsAudio_wild");
    if (order > 0) showCurrent(lastStrike_, egg.position());
    lastStrike_ = egg.position();
}

void SlotsCyberpunkSpinItemsWidget::showCurrent(Point from, Point to) {
    const Point way = to - from;
    const auto current = featureLayout->add(create<Sprite>("flight_spark.png"), -1);
    const float length = std::hypot(way.x, way.y) / (current->size().width - 14);
    current->setPosition((from + to) * 0.5F);
    current->setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    current->setScale(length, 1);
    current->setBlend(Blend::Add);
    const auto flip = [&](float side) { return act::scaleTo(0, length, side * 2.2F); };
    current->run(act::forever(act::sequence({flip(1), act::delay(0.07), flip(-1), act::delay(0.05)})));
    current->run(act::sequence({act::delay(1.3), act::fadeOut(0.2), act::removeSelf()}));
}

// ---- the blue dragon -------------------------------------------------------------------------------------

void SlotsCyberpunkSpinItemsWidget::showBlueFlight() {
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
                     SlotsWidgetZIndex::PushWidget);
    flight->breathe(1, 1.5);
    flight_ = flight;
    showGhosts(BOARD_IS_GONE + 0.2, ICE);
}

void SlotsCyberpunkSpinItemsWidget::burnItemsByBlue() {
    fadeReels(burningTime(), [this] { hideItems(); });
}

void SlotsCyberpunkSpinItemsWidget::freezeColumn(int column) {
    SlotsAdventureSpinItemsWidget::freezeColumn(column);
    showLightning(column);
}

void SlotsCyberpunkSpinItemsWidget::showLightning(int column) {
    constexpr int MIDDLE_ROW = 2;
    const Point place = getElementDefaultPostion(column, MIDDLE_ROW);
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(featureLayout);
    player.showScriptEffect(machineResource("animation9_lightning"), place.x, place.y, 0, 0);
    playSound("SlotsAudio_wild");
}

}  // namespace slots
