/*
 * Hands the base celebration widget a fixed look, a sound name and the win; only the counter
 * depends on the win, which the look's function receives later.
 */
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/megawin_ios",
    .sumBackground = "slots_party_sum.png",
    .piece = SlotsItemRain::Piece::Gem,
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
    .counter = [](Chips win) { return SlotsWinCounter::inSeconds(win, 15); },
};

}  // namespace

SlotsMegaWinWidget::SlotsMegaWinWidget(Chips win) : SlotsCelebrationWidget(LOOK, "SlotsAudio_MegaWin", win) {}

}  // namespace slots
