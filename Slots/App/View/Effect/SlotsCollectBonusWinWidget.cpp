#include "Slots/App/View/Effect/SlotsCollectBonusWinWidget.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/jackpot_win",
    .intro = "animation3",
    .idle = "animation4",
    .skeletonY = 40,
    .numberY = -120,
    .numberScale = 0.6F,
    .numberBackground = "Slots/jackpot/Slots_jackpot_win_bg.png",
    .pieceScale = 1.8F,
    .rainY = 50,
    .isRainEarly = true,
    .countingSound = "Slots/Audio/SlotsAudio_NumberUp.wav",
};

}  // namespace

SlotsCollectBonusWinWidget::SlotsCollectBonusWinWidget(Chips win)
    : SlotsCelebrationWidget(LOOK, "SlotsAudio_BigWin", win) {}

}  // namespace slots
