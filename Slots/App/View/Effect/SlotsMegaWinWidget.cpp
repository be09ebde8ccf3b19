#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/megawin_ios",
    .intro = "animation",
    .skeletonY = 60,
    .numberY = -150,
    .piece = SlotsItemRain::Piece::Gem,
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
};

}  // namespace

SlotsMegaWinWidget::SlotsMegaWinWidget(Chips win) : SlotsCelebrationWidget(LOOK, "SlotsAudio_MegaWin", win) {}

}  // namespace slots
