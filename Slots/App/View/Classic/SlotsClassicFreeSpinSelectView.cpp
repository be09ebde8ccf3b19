#include "Slots/App/View/Classic/SlotsClassicFreeSpinSelectView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Classic/SlotsClassicStateManager.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = StartPages::all().add("SlotsClassicFreeSpinSelectView", [](SlotsBaseGameView&) {
    return create<SlotsClassicFreeSpinSelectView>();
});

constexpr int OFFER_COUNT = 3;

// Rocks a globe, each one a little later than its neighbour.
void swing(Node& globe, int level) {
    const auto turn = [](float angle) { return act::rotateTo(0.16, angle, Ease::sineInOut()); };
    const double before = 0.7 * level;
    globe.run(act::forever(
        act::sequence({act::delay(before), turn(-6), turn(5), turn(-3), turn(0), act::delay(1.6 - before)})));
}

}  // namespace

void SlotsClassicFreeSpinSelectView::init() {
    PushedWidget::init();
    const auto onRefused = [this] {
        state().cancelChoice();
        closeView();
    };
    choice_ = add(create<SlotsFreeSpinChoiceRequest>([this] { onSelectFreespinSuccess(); }, onRefused));
}

std::string SlotsClassicFreeSpinSelectView::getWidgetJsonName() const {
    return machineLayout("Slots_Freespin_Selector");
}

void SlotsClassicFreeSpinSelectView::loadUI() {
    PushedWidget::loadUI();
    const auto page = need(*mainWidget, "page");
    // Ignores repeated taps that began on an earlier page, as they would choose by accident.
    page->setCostly(true);
    const auto weather = page->add(create<Skeleton>(machineResource("Spine/choice")), -1);
    weather->setPosition(page->size().center());
    weather->play("snow", true);
    weather->set(1, "offer", true);
    for (int level = 0; level < OFFER_COUNT; ++level) {
        const auto globe = need<Button>(*page, "globe" + std::to_string(level + 1));
        globe->onTap([this, level] { onSelectFreeSpinType(level); });
        swing(*globe, level);
    }
    if (const auto hand = page->findByName("hand")) {
        hand->run(act::forever(act::sequence(
            {act::moveBy(0.2, {0, -20}), act::moveBy(0.4, {0, 40}), act::moveBy(0.2, {0, -20})})));
    }
}

// Sends the choice. The player may change it until the response arrives; page and server both use the latest
// one.
void SlotsClassicFreeSpinSelectView::onSelectFreeSpinType(int level) {
    level_ = level;
    choice_->send(level);
}

void SlotsClassicFreeSpinSelectView::onSelectFreespinSuccess() {
    classicState().chooseOffer(level_);
    closeView();
}

}  // namespace slots
