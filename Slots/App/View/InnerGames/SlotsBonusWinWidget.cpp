#include "Slots/App/View/InnerGames/SlotsBonusWinWidget.h"

#include "Slots/App/View/Effect/SlotsWinCelebration.h"

namespace slots {
namespace {

const bool registered = BonusEndPages::all().add<SlotsBonusWinWidget>("SlotsBonusWinWidget");

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/multiplier_OK1",
    .title = {.fromMiddle = {0, -50}},
    .sum = {.fromMiddle = {0, -80}},
    .closesOnTap = true,
    .countingSound = "Slots/Audio/SlotsAudio_NumberUp.wav",
    .counter = [](Chips win) { return SlotsWinCounter::inExactSeconds(win, 7.5, 1); },
};

}  // namespace

SlotsBonusWinWidget::SlotsBonusWinWidget(BonusExit handler, Chips win, SlotsBaseGameView&)
    : handler_(std::move(handler)), win_(win) {
    ignoresBackKey = true;
}

void SlotsBonusWinWidget::loadUI() {
    PushedWidget::loadUI();
    sound = "SlotsAudio_BonusWin";
    add(create<SlotsWinCelebration>(LOOK, win_, handler_));
}

}  // namespace slots
