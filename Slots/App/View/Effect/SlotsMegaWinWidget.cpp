#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/megawin_ios",
    .title = {{"slots_party_plate.png", 0.05, 66},
              {"slots_party_mega.png", 0.4, 92, 0.92F},
              {"slots_party_win.png", 0.75, -50, 0.68F}},
    .intro = "animation",
    .idle = "animation2",
    .skeletonY = 60,
    .numberY = -150,
    .piece = SlotsItemRain::Piece::Gem,
    .piecesATick = 2,
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
    .hasHero = true,
};

}  // namespace

SlotsMegaWinWidget::SlotsMegaWinWidget(Chips win) : SlotsCelebrationWidget(LOOK, "SlotsAudio_MegaWin", win) {}

}  // namespace slots
