#include "Slots/App/View/Kitten/SlotsKittenFreeSpinPanel.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Kitten/SlotsKittenStateManager.h"

namespace slots {
namespace {

struct CounterPlace {
    SlotsKittenCounter type;
    const char* name;
    const char* title;
};

constexpr CounterPlace COUNTERS[] = {
    {SlotsKittenCounter::multiplier, "multiplier", "Slots_freespin_bg0_title.png"},
    {SlotsKittenCounter::spin, "spin", "Slots_freespin_bg1_title.png"},
    {SlotsKittenCounter::scatter, "scatter", nullptr},
};
constexpr int TITLE_Z = 10;
constexpr float NUMBER_SCALE = 0.46F, NUMBER_WIDTH = 92;

}  // namespace

void SlotsKittenFreeSpinPanel::init() {
    const auto layout = add(GameUtil::widgetFromLayoutFile(machineLayout("Slots_FreespinPanel")));
    for (const CounterPlace& place : COUNTERS) {
        const auto background = need(*layout, place.name);
        panelList_[place.type] = {need(*background, "head"), need<BitmapLabel>(*background, "number")};
        if (!place.title) continue;
        const auto title = background->add(create<Sprite>(place.title), TITLE_Z);
        title->setPosition(background->size().width / 2 + 5, 5);
    }
    payTitle_ = need(*layout, "title");
    food_ = need(*layout, "food");
    resetCount(false);
}

void SlotsKittenFreeSpinPanel::resetCount(bool isWithinFreeSpins) {
    for (auto& [type, counter] : panelList_) {
        counter.friends = 0;
        counter.before = isWithinFreeSpins && type != SlotsKittenCounter::spin ? counter.shown : 0;
        show(type, std::max(kittenCounterValue(type, 0), counter.before));
    }
}

void SlotsKittenFreeSpinPanel::show(SlotsKittenCounter type, int value) {
    Counter& counter = panelList_.at(type);
    counter.shown = value;
    const auto& label = counter.numLabel;
    label->setText((type == SlotsKittenCounter::multiplier ? "x" : "") + GameUtil::getFormatChips(value));
    label->setScale(std::min(NUMBER_SCALE, NUMBER_WIDTH / label->size().width));
    if (type != SlotsKittenCounter::scatter) return;
    food_->setVisible(value <= 0);
    payTitle_->setVisible(value > 0);
    label->setVisible(value > 0);
}

void SlotsKittenFreeSpinPanel::refreshPanel(SlotsKittenCounter type) {
    Counter& counter = panelList_.at(type);
    show(type, std::max(kittenState().counterValue(type, ++counter.friends), counter.before));
    counter.dog->run(
        act::sequence({act::rotateBy(0.2, 10), act::rotateBy(0.5, -20), act::rotateBy(0.3, 10)}));
    const float rest = counter.numLabel->scaleX();
    counter.numLabel->run(act::sequence({act::scaleTo(0.2, rest * 1.6F), act::scaleTo(0.2, rest)}));
}

void SlotsKittenFreeSpinPanel::setValueForFeatureRestore() {
    const SlotsKittenStateManager& series = kittenState();
    show(SlotsKittenCounter::multiplier, std::max(series.multiplier, 1));
    show(SlotsKittenCounter::spin, series.freeSpinAddCount);
    show(SlotsKittenCounter::scatter, series.bonusPay);
}

Point SlotsKittenFreeSpinPanel::getLabelPosition(SlotsKittenCounter type) const {
    return panelList_.at(type).numLabel->worldPosition();
}

}  // namespace slots
