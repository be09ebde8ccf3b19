#include "Slots/App/View/Camille/SlotsZombieFeatureBonusView.h"

namespace slots {

void SlotsZombieFeatureBonusView::showBoard() {
    constexpr float OVERSHOOT = 80;
    const Point center = screenSize().center();
    board->setPosition(center.x, 3 * center.y);
    for (const auto& grave : buttonList) grave->setOpacity(0);
    const auto land = [this] {
        for (const auto& grave : buttonList) grave->run(act::fadeIn(0.6));
        startBlinking();
    };
    board->run(act::sequence(
        {act::moveTo(0.6, center - Point{0, OVERSHOOT}), act::moveTo(0.3, center), act::call(land)}));
}

}  // namespace slots
