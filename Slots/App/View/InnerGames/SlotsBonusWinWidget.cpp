#include "Slots/App/View/InnerGames/SlotsBonusWinWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots {
namespace {

const bool registered = BonusEndPages::all().add<SlotsBonusWinWidget>("SlotsBonusWinWidget");

const SlotsWinLook LOOK{
    .skeleton = "Slots/SlotsCommon/Spine/multiplier_OK1",
    .title = {{"slots_sum_bonus.png", 0}},
    .intro = "animation",
    .numberScale = 0.85F,
    .numberCaption = "slots_sum_caption.png",
    .button = "slots_sum_collect.png",
    .stage = "slots_sum_stage.png",
    .pieceScale = 0.7F,
    .countingSound = "Slots/Audio/SlotsAudio_NumberUp.wav",
    .countingTime = CountingTime::BONUS_GAME,
};

}  // namespace

SlotsBonusWinWidget::SlotsBonusWinWidget(BonusExit handler, Chips win, SlotsBaseGameView&)
    : handler_(std::move(handler)), win_(win) {}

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
