#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEnterView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

// Returns a dragon's part in the duel: it rushes in, is pushed back and trembles. `side` is +1 from the left,
// -1 from the right.
Ref<Action> rushIn(float side) {
    const auto tremble = [side](double seconds, float by) {
        return act::moveBy(seconds, Point{by, by} * side);
    };
    return act::sequence({act::delay(0.2), act::moveBy(0.5, {side * 1050, 0}),
                          act::moveBy(0.1, {side * -50, 0}), tremble(0.035, 25), tremble(0.07, -50),
                          tremble(0.055, 40), tremble(0.02, -15)});
}

void addDragon(Node& place, const char* animation) {
    const auto dragon = place.add(create<Skeleton>(machineResource("Spine/skeleton")));
    dragon->setY(-50);  // moves the dragon down, as it is drawn above its origin
    dragon->play(animation);
    place.setCascadeOpacity(true);
}

}  // namespace

std::string SlotsAdventureFreeSpinEnterView::getWidgetJsonName() const {
    return machineLayout("Slots_FreespinStart");
}

void SlotsAdventureFreeSpinEnterView::loadUI() {
    constexpr double FADE_SECONDS = 0.3, SCALE_SECONDS = 0.25, CLOSE_DELAY_SECONDS = 0.5;
    PushedWidget::loadUI();
    sound = "SlotsAudio_scatter_vs";
    music = "";
    const auto main = need(*mainWidget, "main");
    const auto red = need(*main, "red"), blue = need(*main, "blue");
    addDragon(*red, "red");
    addDragon(*blue, "blue");
    showDuel(*red, *blue, *need(*main, "light"));
    main->setCascadeOpacity(true);
    main->run(act::sequence({act::delay(duelSeconds()), act::fadeOut(FADE_SECONDS)}));
    main->run(act::sequence({act::delay(duelSeconds()), act::scaleTo(SCALE_SECONDS, 1.8F)}));
    run(act::sequence({act::delay(duelSeconds() + CLOSE_DELAY_SECONDS), act::call([this] { closeView(); })}));
}

void SlotsAdventureFreeSpinEnterView::showDuel(Node& red, Node& blue, Node& light) {
    red.run(rushIn(1));
    blue.run(rushIn(-1));
    light.setOpacity(0);
    light.run(act::sequence(
        {act::delay(0.7), act::repeat(2, act::sequence({act::fadeIn(0.1), act::fadeOut(0.1)}))}));
}

}  // namespace slots
