#include "Slots/App/View/FiveDragon/SlotsBrazilGameView.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsBrazilGameView>("SlotsBrazilGameView");
constexpr Color SHADE{128, 128, 128};
}  // namespace

void SlotsBrazilGameView::changeRightHalf(bool isFreeSpin) {
    bg->setCascadeColor(false);  // keeps the dancer bright, who is a child of the darkened background
    bg->setColor(isFreeSpin ? SHADE : WHITE);
}

}  // namespace slots
