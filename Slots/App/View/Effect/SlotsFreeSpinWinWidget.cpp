#include "Slots/App/View/Effect/SlotsFreeSpinWinWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/freespin",
    .title = {{"slots_party_plate.png", 0, 210, 0.92F},
              {"slots_sum_spins.png", 0.15, 226},
              {"slots_sum_plate.png", 0.3, -30}},
    .intro = "animation",
    .idle = "animation2",
    .skeletonY = -50,
    .numberY = -80,
    .numberScale = 1.15F,
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
    .countingTime = CountingTime::FREE_SPINS,
    .hasHero = true,
    .hidesReels = true,
};

const bool registered = EndPages::all().add<SlotsFreeSpinWinWidget>("SlotsFreeSpinWinWidget");

}  // namespace

SlotsFreeSpinWinWidget::SlotsFreeSpinWinWidget(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount) {
    music.clear();
    sound = "SlotsAudio_FreespinWin";
}

void SlotsFreeSpinWinWidget::loadPage() {
    setSize(screenSize());
    celebration_ = add(create<SlotsWinCelebration>(LOOK, chips, [this] { closeWidget(); }));
}

void SlotsFreeSpinWinWidget::tick(double dt) {
    if (celebration_) celebration_->tick(dt);
}

}  // namespace slots
