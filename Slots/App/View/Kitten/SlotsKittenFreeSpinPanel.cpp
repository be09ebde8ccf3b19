#include "Slots/App/View/Kitten/SlotsKittenFreeSpinPanel.h"

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Kitten/SlotsKittenStateManager.h"

namespace slots {
namespace {

struct CounterLayout {
    SlotsKittenCounter type;
    const char* name;
    const char* title;
};

constexpr CounterLayout COUNTERS[] = {
    {SlotsKittenCounter::multiplier, "multiplier", "Slots_freespin_bg0_title.png"},
    {SlotsKittenCounter::spin, "spin", "Slots_freespin_bg1_title.png"},
    {SlotsKittenCounter::scatter, "scatter", nullptr},
};
constexpr int TITLE_Z = 10;

}  // namespace

void SlotsKittenFreeSpinPanel::init() {
    const auto layout = add(GameUtil::widgetFromLayoutFile(machineLayout("Slots_FreespinPanel")));
    for (const CounterLayout& counter : COUNTERS) {
        const auto background = need(*layout, counter.name);
        panelList_[counter.type] = {need(*background, "head"), need<BitmapLabel>(*background, "number")};
        if (!counter.title) continue;
        const auto title = background->add(create<Sprite>(counter.title), TITLE_Z);
        title->setPosition(background->size().width / 2 + 5, 5);
    }
    payTitle_ = need(*layout, "title");
    noPayPicture_ = need(*layout, "food");
    resetCount();
}

void SlotsKittenFreeSpinPanel::resetCount() {
    for (auto& [type, counter] : panelList_) {
        counter.friends = 0;
        show(type, kittenCounterValue(type, 0));
    }
}

void SlotsKittenFreeSpinPanel::show(SlotsKittenCounter type, int value) {
    panelList_.at(type).numLabel->setText(std::to_string(value));
    if (type == SlotsKittenCounter::scatter) resetScatterPanel(value);
}

// Shows what each friend symbol of the third kind pays in the free spins, or a picture of food if it pays
// nothing.
void SlotsKittenFreeSpinPanel::resetScatterPanel(int count) {
    noPayPicture_->setVisible(count <= 0);
    payTitle_->setVisible(count > 0);
    panelList_.at(SlotsKittenCounter::scatter).numLabel->setVisible(count > 0);
}

void SlotsKittenFreeSpinPanel::refreshPanel(SlotsKittenCounter type) {
    Counter& counter = panelList_.at(type);
    show(type, kittenCounterValue(type, ++counter.friends));
    counter.dog->run(
        act::sequence({act::rotateBy(0.2, 10), act::rotateBy(0.5, -20), act::rotateBy(0.3, 10)}));
    const float rest = counter.numLabel->scaleX();
    counter.numLabel->run(act::sequence({act::scaleTo(0.2, rest * 1.6F), act::scaleTo(0.2, rest)}));
}

void SlotsKittenFreeSpinPanel::setValueForFeatureRestore() {
    const SlotsKittenStateManager& machineState = kittenState();
    show(SlotsKittenCounter::multiplier, std::max(machineState.multiplier, 1));
    show(SlotsKittenCounter::spin, machineState.result().freeSpinNumber);
    show(SlotsKittenCounter::scatter, machineState.bonusPay);
}

Point SlotsKittenFreeSpinPanel::getLabelPosition(SlotsKittenCounter type) const {
    return panelList_.at(type).numLabel->worldPosition();
}

}  // namespace slots
