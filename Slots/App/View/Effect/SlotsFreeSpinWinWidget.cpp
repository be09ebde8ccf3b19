#include "Slots/App/View/Effect/SlotsFreeSpinWinWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/freespin",
    .title = {{"slots_party_plate.png", 0.05, 90}, {"slots_party_spins.png", 0.35, 106}},
    .intro = "animation",
    .skeletonY = -20,
    .numberY = -130,
    .countingSound = "Slots/Audio/SlotsAudio_GemNumberUp.wav",
    .countingTime = CountingTime::FREE_SPINS,
    .hasHero = true,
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
