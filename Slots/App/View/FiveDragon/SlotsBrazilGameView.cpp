#include "Slots/App/View/FiveDragon/SlotsBrazilGameView.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsBrazilGameView>("SlotsBrazilGameView");
constexpr Color SHADE{128, 128, 128};
}  // namespace

void SlotsBrazilGameView::changeRightHalf(bool isFreeSpin) {
    bg->setCascadeColor(false);  // who dances there stays in the light
    bg->setColor(isFreeSpin ? SHADE : WHITE);
}

}  // namespace slots
