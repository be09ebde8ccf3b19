#include "Slots/App/View/Base/Farm/SlotsFarmPayTableWidget.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {
const bool registered = PayTables::all().add<SlotsFarmPayTableWidget>("SlotsFarmPayTableWidget");
}

const std::vector<SlotsFarmPayTableWidget::Page>& SlotsFarmPayTableWidget::pages() const {
    static const std::vector<Page> farm{
        {{"Slots_10.png", {-250, 80}},
         {"Slots_paytable1_bonus.png", {-250, -108}},
         {"Slots_9.png", {0, 80}},
         {"Slots_paytable1_wild.png", {0, -108}},
         {"Slots_11.png", {250, 80}},
         {"Slots_paytable1_scatter.png", {250, -108}}},
        {{"Slots_paytable2_title.png", {0, 210}},
         {"Slots_paytable2_01.png", {-270, 50}},
         {"Slots_paytable2_tip_1.png", {-270, -130}},
         {"Slots_paytable2_02.png", {0, 50}},
         {"Slots_paytable2_tip_2.png", {0, -130}},
         {"Slots_paytable2_03.png", {270, 50}},
         {"Slots_paytable2_tip_3.png", {270, -130}}},
        {{"Slots_paytable3_content.png", {}, 0, true}, {"Slots_paytable3_title.png", {0, 208}, 10}},
        {{"Slots_paytable4_content.png", {}, 0, true}}};
    return farm;
}

std::string SlotsFarmPayTableWidget::getPayTableBgPath() const {
    return delegate.machinePicture("Slots_paytable_bg.png");
}

void SlotsFarmPayTableWidget::refreshContent() {
    if (!contentLayer_) contentLayer_ = payTableBg->add(create<Node>(), 1);
    contentLayer_->removeChildren();
    if (pageIndex > static_cast<int>(pages().size())) return;
    for (const Picture& picture : pages()[static_cast<std::size_t>(pageIndex - 1)]) {
        const std::string path = picture.isFile ? delegate.machinePicture(picture.name) : picture.name;
        contentLayer_->add(create<Sprite>(path), picture.z)
            ->setPosition(payTableBg->size().center() + picture.place);
    }
}

}  // namespace slots
