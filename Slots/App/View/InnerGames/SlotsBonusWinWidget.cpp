#include "Slots/App/View/InnerGames/SlotsBonusWinWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots {
namespace {

const bool registered = BonusEndPages::all().add<SlotsBonusWinWidget>("SlotsBonusWinWidget");

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/multiplier_OK1",
    .title = {{"slots_party_plate.png", 0, 210, 0.92F},
              {"slots_sum_bonus.png", 0.15, 226},
              {"slots_sum_plate.png", 0.3, -30}},
    .intro = "animation",
    .idle = "animation2",
    .skeletonY = -50,
    .numberY = -80,
    .numberScale = 1.15F,
    .countingSound = "Slots/Audio/SlotsAudio_NumberUp.wav",
    .countingTime = CountingTime::BONUS_GAME,
    .hasHero = true,
    .hidesReels = true,
};

}  // namespace

SlotsBonusWinWidget::SlotsBonusWinWidget(BonusExit handler, Chips win, SlotsBaseGameView&)
    : handler_(std::move(handler)), win_(win) {
    showsFigure = true;
}

void SlotsBonusWinWidget::loadUI() {
    PushedWidget::loadUI();
    sound = "SlotsAudio_BonusWin";
    celebration_ = add(create<SlotsWinCelebration>(LOOK, win_, [this] { handler_(); }));
}

void SlotsBonusWinWidget::onExit() {
    resources().stopMusicBackground();
    resources().playMusicBackground(true);
    PushedWidget::onExit();
}

}  // namespace slots
