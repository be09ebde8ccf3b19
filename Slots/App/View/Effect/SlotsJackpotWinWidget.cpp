#include "Slots/App/View/Effect/SlotsJackpotWinWidget.h"

namespace slots {
namespace {

SlotsWinLook lookWith(const char* intro, const char* idle) {
    return {
        .skeleton = "Slots/SlotsCommon/Spine/jackpot_win",
        .title = {.bone = "title"},
        .intro = intro,
        .idle = idle,
        .sumBackground = "Slots/jackpot/Slots_jackpot_win_bg.png",
        .sumScale = 0.6F,
        .pieceScale = 1.8F,
        .rainY = 50,
        .isRainEarly = true,
        .countingSound = "Slots/Audio/SlotsAudio_NumberUp.wav",
        .counter = [](Chips win) { return SlotsWinCounter::inSeconds(win, 15); },
    };
}

const SlotsWinLook ROOM_JACKPOT = lookWith("animation", "animation2");
const SlotsWinLook COLLECTED_MAP = lookWith("animation3", "animation4");

}  // namespace

SlotsJackpotWinWidget::SlotsJackpotWinWidget(Chips win)
    : SlotsCelebrationWidget(ROOM_JACKPOT, "SlotsAudio_BigWin", win) {}

SlotsCollectBonusWinWidget::SlotsCollectBonusWinWidget(Chips win)
    : SlotsCelebrationWidget(COLLECTED_MAP, "SlotsAudio_BigWin", win) {}

}  // namespace slots
