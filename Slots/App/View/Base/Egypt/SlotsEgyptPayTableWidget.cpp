#include "Slots/App/View/Base/Egypt/SlotsEgyptPayTableWidget.h"

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {
const bool registered = PayTables::all().add<SlotsEgyptPayTableWidget>("SlotsEgyptPayTableWidget");
}

const std::vector<SlotsFarmPayTableWidget::Page>& SlotsEgyptPayTableWidget::pages() const {
    static const std::vector<Page> egypt{{{"Slots_paytable1_content.png", {}, 0, true}},
                                         {{"Slots_10.png", {-230, 60}},
                                          {"Slots_paytable2_bonus.png", {-230, -114}},
                                          {"Slots_9.png", {0, 60}},
                                          {"Slots_paytable2_wild.png", {0, -114}},
                                          {"Slots_11.png", {230, 60}},
                                          {"Slots_paytable0_scatter.png", {230, -114}}},
                                         {{"Slots_paytable3_content.png", {}, 0, true}}};
    return egypt;
}

}  // namespace slots
