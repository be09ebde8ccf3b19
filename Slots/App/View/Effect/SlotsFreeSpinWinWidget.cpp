#include "Slots/App/View/Effect/SlotsFreeSpinWinWidget.h"

#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsWinCelebration.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/freespin",
    .title = {.fromMiddle = {0, -50}},
    .sum = {.fromMiddle = {0, -80}},
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
    .counter = [](Chips win) { return SlotsWinCounter::inSeconds(win, 10); },
};

const bool registered = EndPages::all().add<SlotsFreeSpinWinWidget>("SlotsFreeSpinWinWidget");

}  // namespace

SlotsFreeSpinWinWidget::SlotsFreeSpinWinWidget(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount) {
    music = "";
    sound = "SlotsAudio_FreespinWin";
}

void SlotsFreeSpinWinWidget::loadPage() {
    setSize(screenSize());
    add(create<SlotsWinCelebration>(LOOK, chips, [this] { closeWidget(); }));
}

}  // namespace slots
