#include "Slots/App/View/Effect/SlotsJackpotWinWidget.h"

#include "Slots/App/AppContext.h"

namespace slots {
namespace {

SlotsWinLook lookWith(const char* intro, const char* idle) {
    return {
        .skeleton = "Slots/SlotsCommon/Spine/jackpot_win",
        .intro = intro,
        .idle = idle,
        .numberScale = 0.6F,
        .numberBackground = "Slots/jackpot/Slots_jackpot_win_bg.png",
        .pieceScale = 1.8F,
        .rainY = 50,
        .isRainEarly = true,
        .isRich = true,
        .countingSound = "Slots/Audio/SlotsAudio_NumberUp.wav",
    };
}

const SlotsWinLook ROOM_JACKPOT = lookWith("animation", "animation2");
const SlotsWinLook COLLECTED_MAP = lookWith("animation3", "animation4");

}  // namespace

SlotsJackpotWinWidget::SlotsJackpotWinWidget(Chips win)
    : SlotsCelebrationWidget(ROOM_JACKPOT, "SlotsAudio_BigWin", win) {}

// The figure beside the reels has called the winner; the party has a tune of its own.
void SlotsJackpotWinWidget::onEnter() {
    stopSound("SlotsAudio_jackpot_win");
    SlotsCelebrationWidget::onEnter();
}

SlotsCollectBonusWinWidget::SlotsCollectBonusWinWidget(Chips win)
    : SlotsCelebrationWidget(COLLECTED_MAP, "SlotsAudio_BigWin", win) {}

}  // namespace slots
