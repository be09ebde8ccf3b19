#include "Slots/App/View/Adventure/SlotsDragonSpinItemsWidget.h"

#include <algorithm>
#include <utility>

#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Adventure/SlotsDragonFlight.h"

namespace slots {
namespace {

constexpr int FLIGHT_Z = 4;  // above the reels, below the wilds and the frame
constexpr double RED_FLIGHT_SECONDS = 2.9, BLUE_FLIGHT_SECONDS = 2.2;

using FlightPath = std::vector<SlotsDragonFlight::Waypoint>;

// Returns the flights of the red dragon, relative to the centre of the reels. Each begins and ends on the
// right.
const std::vector<FlightPath>& redFlightPaths() {
    static const std::vector<FlightPath> paths{
        // once around the frame
        {{0.35, {300, 196}},
         {0.8, {-210, 200}},
         {1.1, {-350, 90}},
         {1.35, {-346, -100}},
         {1.65, {-200, -200}},
         {2.2, {240, -196}}},
        // small and distant at first, then close above the reels
        {{0.5, {60, 40}, 0.36F},
         {0.95, {-90, 60}, 0.3F},
         {1.4, {20, -20}, 0.4F},
         {1.85, {-170, 30}, 0.58F},
         {2.15, {-130, -190}, 0.8F},
         {2.5, {220, -150}, 0.6F}},
        // with a loop on the left and one on the right
        {{0.3, {170, -120}},
         {0.5, {-120, -130}},
         {0.75, {-300, 10}},
         {0.95, {-190, 140}},
         {1.15, {-80, 10}},
         {1.35, {-190, -120}},
         {1.6, {20, -60}},
         {1.85, {190, 130}},
         {2.05, {300, 10}},
         {2.25, {190, -110}},
         {2.45, {80, 10}},
         {2.65, {230, 140}}},
        // up from below and down again
        {{0.3, {300, -230}},
         {0.6, {0, -400}},
         {0.85, {-310, -270}},
         {1.2, {-320, 110}},
         {1.5, {-170, 205}},
         {2.0, {170, 190}},
         {2.4, {330, 20}}},
    };
    return paths;
}

}  // namespace

// Starts a flight that enters from the right edge of the screen, passes the waypoints, and leaves on the
// right until the tail is out of sight.
Ref<SlotsDragonFlight> SlotsDragonSpinItemsWidget::startFlight(const std::string& look, FlightPath path,
                                                               double duration) {
    constexpr float HEAD_LENGTH = 60, DRAGON_LENGTH = 330, SPEED = 1100;
    const Size screen = screenSize();
    const float lastWaypointX = std::min(screen.width / 2 + 450, screen.width - 40);
    const auto place = [&](float x) {
        return itemPanel->toLocal(delegate.toWorld(Point{x, screen.height / 2 + 40}));
    };
    path.insert(path.begin(), {0, place(screen.width + HEAD_LENGTH)});
    path.push_back({duration, place(lastWaypointX)});
    path.push_back({duration + (screen.width + DRAGON_LENGTH - lastWaypointX) / SPEED,
                    place(screen.width + DRAGON_LENGTH)});
    const auto flight = add(create<SlotsDragonFlight>(look, std::move(path)), FLIGHT_Z);
    flight->setPosition(itemPanel->position());
    flight_ = flight;
    return flight;
}

void SlotsDragonSpinItemsWidget::stopSpinForced() {
    SlotsAdventureSpinItemsWidget::stopSpinForced();
    if (const auto flight = flight_.lock()) flight->remove();
}

// ---- the red dragon --------------------------------------------------------------------------------------

void SlotsDragonSpinItemsWidget::showRedFlight() {
    FlightPath path =
        redFlightPaths()[static_cast<std::size_t>(state().freeSpinnedCount()) % redFlightPaths().size()];
    const Point middle = itemPanel->size().center();
    for (auto& stop : path) stop.headPosition = stop.headPosition + middle;
    startFlight("fire", std::move(path), RED_FLIGHT_SECONDS)->breatheFire(0.1, 0.55);
}

// ---- the blue dragon -------------------------------------------------------------------------------------

// Starts the flight of the blue dragon, in a curve over the other reels and down the reel that it freezes.
void SlotsDragonSpinItemsWidget::showBlueFlight() {
    const int column = featureStrips().empty() ? tableColumnCount : featureStrips().back() + 1;
    const Point top = getElementDefaultPosition(column, 1);
    const float bottomRowY = getElementDefaultPosition(column, tableRowCount).y;
    const auto flight = startFlight("ice",
                                    {{0.35, {top.x - 130, bottomRowY + 40}, 0.6F},
                                     {0.65, {top.x - 310, bottomRowY + 160}, 0.7F},
                                     {0.95, {top.x - 110, top.y + 40}, 0.75F},
                                     {1.2, {top.x, top.y - 20}, 0.75F},
                                     {1.6, {top.x + 10, bottomRowY - 60}, 0.75F},
                                     {1.85, {top.x + 150, bottomRowY - 70}, 0.6F}},
                                    BLUE_FLIGHT_SECONDS);
    flight->setZ(SlotsWidgetZIndex::PushWidget + 1);  // above the effect that covers the reels in Neon City
    flight->breatheFire(1.15, 1.6);
}

}  // namespace slots
