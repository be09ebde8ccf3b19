#include "Slots/App/View/Classic/SlotsClassicFreeSpinSelectView.h"

#include <array>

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

constexpr int LEVELS = 3;
constexpr double LEAVING = 0.9;  // seconds

// It rocks on its foot; each globe a little later than its neighbour.
void rock(Node& globe, int level) {
    const auto turn = [](float angle) { return act::rotateTo(0.16, angle, Ease::sineInOut()); };
    const double before = 0.7 * level;
    globe.run(act::forever(
        act::sequence({act::delay(before), turn(-6), turn(5), turn(-3), turn(0), act::delay(1.6 - before)})));
}

}  // namespace

void SlotsClassicFreeSpinSelectView::init() {
    music = "SlotsAudio_freespin_start";
    PushedWidget::init();
    choice_ = add(create<SlotsFreeSpinChoice>([this] {
        classicState().takeOffer(level_);
        showChoice();
    }));
}

std::string SlotsClassicFreeSpinSelectView::getWidgetJsonName() const {
    return machineLayout("Slots_Freespin_Selector");
}

void SlotsClassicFreeSpinSelectView::loadUI() {
    PushedWidget::loadUI();
    const auto page = need(*mainWidget, "page");
    weather_ = page->add(create<Skeleton>(machineResource("Spine/choice")), -1);
    weather_->setPosition(page->size().center());
    weather_->play("snow", true);
    weather_->set(1, "offer", true);
    for (int level = 0; level < LEVELS; ++level) {
        const auto globe = need<Button>(*page, "globe" + std::to_string(level + 1));
        globe->onTap([this, level] { onSelectFreeSpinType(level); });
        globes_[level] = globe;
        rock(*globe, level);
    }
    need(*page, "replaces")->setVisible(state().freeSpinCount() > 0);
    if (const auto hand = page->findByName("hand")) {
        hand->run(act::forever(act::sequence(
            {act::moveBy(0.2, {0, -20}), act::moveBy(0.4, {0, 40}), act::moveBy(0.2, {0, -20})})));
    }
}

// Until the answer he may think again; the last one counts, here and for the server.
void SlotsClassicFreeSpinSelectView::onSelectFreeSpinType(int level) {
    level_ = level;
    choice_->send(level);
}

void SlotsClassicFreeSpinSelectView::showChoice() {
    playSound("SlotsAudio_choice");
    for (const auto& [level, globe] : globes_) {
        globe->setTouchEnabled(false);
        globe->stopActions();
        globe->setCascadeOpacity(true);
        if (level != level_) globe->run(act::fadeOut(0.3));
    }
    if (const auto hand = mainWidget->findByName("hand")) hand->setVisible(false);
    for (const char* words : {"title", "replaces"}) need(*mainWidget, words)->run(act::fadeOut(0.2));
    bringForward(*globes_[level_]);
    after(LEAVING, [this] { close(); });
}

// The chosen globe is shaken in the middle of the page, where its snow flies out.
void SlotsClassicFreeSpinSelectView::bringForward(Node& globe) {
    std::vector<Ref<Action>> shakes;
    for (const float angle : {-9.0F, 9.0F, -7.0F, 7.0F, -4.0F, 0.0F})
        shakes.push_back(act::rotateTo(0.1, angle, Ease::sineInOut()));
    globe.setZ(1);
    globe.run(act::sequence(std::move(shakes)));
    globe.run(act::moveTo(0.25, weather_->position(), Ease::sineOut()));
    globe.run(act::scaleTo(0.4, globe.scaleX() * 1.5F, Ease::backOut()));
    weather_->set(1, "chosen", false);
}

}  // namespace slots
