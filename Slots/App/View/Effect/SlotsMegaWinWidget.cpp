#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/megawin_ios",
    .title = {{"slots_party_mega.png", 0.05, "first", 1.12F}, {"slots_party_win.png", 0.3, "second", 1.12F}},
    .intro = "animation",
    .skeletonAt = "hero",
    .numberScale = 0.92F,
    .piece = SlotsItemRain::Piece::Gem,
    .isRich = true,
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
};

}  // namespace

SlotsMegaWinWidget::SlotsMegaWinWidget(Chips win) : SlotsCelebrationWidget(LOOK, "SlotsAudio_MegaWin", win) {}

}  // namespace slots
