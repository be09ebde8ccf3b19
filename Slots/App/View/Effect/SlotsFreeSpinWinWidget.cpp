#include "Slots/App/View/Effect/SlotsFreeSpinWinWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/freespin",
    .title = {{"slots_sum_spins.png", 0}},
    .intro = "animation",
    .numberScale = 0.85F,
    .numberCaption = "slots_sum_caption.png",
    .button = "slots_sum_collect.png",
    .stage = "slots_sum_stage.png",
    .pieceScale = 0.7F,
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
    .countingTime = CountingTime::FREE_SPINS,
};

const bool registered = EndPages::all().add<SlotsFreeSpinWinWidget>("SlotsFreeSpinWinWidget");

}  // namespace

SlotsFreeSpinWinWidget::SlotsFreeSpinWinWidget(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount) {
    music.clear();
    if (chips > 0) sound = "SlotsAudio_FreespinWin";
}

void SlotsFreeSpinWinWidget::loadPage() {
    if (chips <= 0) return loadComfort();
    setSize(screenSize());
    celebration_ = add(create<SlotsWinCelebration>(LOOK, chips, [this] { closeWidget(); }));
}

void SlotsFreeSpinWinWidget::tick(double dt) {
    if (celebration_) celebration_->tick(dt);
}

}  // namespace slots
