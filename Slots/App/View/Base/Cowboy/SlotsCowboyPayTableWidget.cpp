#include "Slots/App/View/Base/Cowboy/SlotsCowboyPayTableWidget.h"

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {
const bool registered = PayTables::all().add<SlotsCowboyPayTableWidget>("SlotsCowboyPayTableWidget");
}

const std::vector<SlotsFarmPayTableWidget::Page>& SlotsCowboyPayTableWidget::pages() const {
    static const std::vector<Page> cowboy{{{"Slots_paytable1_content.png", {}, 0, true}},
                                          {{"Slots_10.png", {-230, 60}},
                                           {"Slots_paytable1_bonus.png", {-230, -104}},
                                           {"Slots_9.png", {0, 60}},
                                           {"Slots_paytable1_wild.png", {0, -104}},
                                           {"Slots_11.png", {230, 60}},
                                           {"Slots_paytable1_scatter.png", {230, -104}}},
                                          {{"Slots_paytable3_content.png", {}, 0, true}}};
    return cowboy;
}

}  // namespace slots
