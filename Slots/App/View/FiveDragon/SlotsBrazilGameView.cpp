#include "Slots/App/View/FiveDragon/SlotsBrazilGameView.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsBrazilGameView>("SlotsBrazilGameView");
constexpr Color SHADE{128, 128, 128};
}  // namespace

void SlotsBrazilGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsFiveDragonGameView::changeFreeSpinBg(isFreeSpin);
    bg->setPicture(machineResource("Slots_bg1.png"));
    bg->setCascadeColor(false);  // who dances there stays in the light
    bg->setColor(isFreeSpin ? SHADE : WHITE);
}

}  // namespace slots
