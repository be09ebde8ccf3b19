#include "Slots/App/View/Panda/SlotsBBQSpinItemsWidget.h"

namespace slots {
namespace {
constexpr double FLIGHT_SECONDS[] = {0.55, 0.7, 0.8, 0.7, 0.55};
constexpr float HIDDEN_MARGIN = 100;
constexpr Point ARC{0, 300};
}  // namespace

SlotsFlyingLettersWidget::Flight SlotsBBQSpinItemsWidget::startFlight(Node& letter, int column,
                                                                      Point target) {
    const bool isFromLeft = column <= 3;
    const double seconds = FLIGHT_SECONDS[column - 1];
    const Size screen = screenSize();
    const Point start{isFromLeft ? -HIDDEN_MARGIN : screen.width + HIDDEN_MARGIN, screen.height / 2 - 100};
    letter.setPosition(start);
    letter.setRotation(isFromLeft ? -50.0F : 50.0F);
    letter.run(act::rotateTo(seconds + 0.1, 0));
    return {act::sequence({act::bezierTo(seconds, start + ARC, target + ARC, target),
                           act::scaleTo(0.06, 0.95F), act::scaleTo(0.1, 1.02F), act::scaleTo(0.04, 1)}),
            seconds};
}

}  // namespace slots
