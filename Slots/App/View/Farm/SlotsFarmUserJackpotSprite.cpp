/*
 * Turns changes of the crop's percentage into animations of a skeleton, the sky and the tips.
 * shownPercent_ is what the screen shows and state_.userJackpotPercent the latest value; the
 * refresh methods compare the two. A rise within a stage waters the crop directly, while a rise
 * into a new stage and the claim of a ripe crop run as workflow steps. phase_ decides whether taps
 * and the ends of animations count, so a path that leaves Idle has to lead back to it. A claim
 * sets both percentages to 0, and the next kind grows from there.
 */
#include "Slots/App/View/Farm/SlotsFarmUserJackpotSprite.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Farm/SlotsFarmStateManager.h"
#include "Slots/App/View/Farm/SlotsFarmUserJackpotHelpWidget.h"
#include "Slots/App/View/Farm/SlotsFlowClaimUserJackpotItem.h"
#include "Slots/App/View/Public/TopBar.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr const char* REFRESH_STEP = "refreshUserJackpot";  // step that shows the new percentage
constexpr const char* HARVEST_REASON = "userJack";  // holds the chips back until the harvest has been shown

// The crop's skeleton and pictures have Chinese names. Animations are named by stage and action: "huabao"
// (the bud grows), "huabaodaiji" (idle), "huabaopeng" (tapped). The ripe stage has the name of its fruit.
constexpr std::array CROPS{
    "yumi",        // corn
    "lajiao",      // chili
    "huolongguo",  // dragon fruit
    "huluobo",     // carrot
    "boluo",       // pineapple
    "yingtao",     // cherry
};
constexpr std::array STAGES{
    "xiaomiao",  // seedling
    "huabao",    // bud
    "kaihua",    // blossom
    "jieguo",    // unripe fruit
};
constexpr int RIPE_STAGE = 5;
constexpr const char* IDLE_SUFFIX = "daiji";
constexpr const char* TOUCHED_SUFFIX = "peng";
constexpr const char* HARVESTED_SUFFIX = "caizhai";
constexpr const char* WATERING_ANIMATION = "jiaoshui";
constexpr double GROWTH_TIME_SCALE = 0.45;  // stretches the animation to the time for which spins are blocked

enum Track { NORMAL = 1, GROW_WATER = 2, GROW = 3, CLAIM = 4 };

// Maps each quarter to a stage, counted from 1: 60 / 25 = 2.4, rounded down to 2, gives stage 3.
// At 100 the result is 5, and the cap keeps higher values there.
int stageOf(double percent) {
    return std::min(static_cast<int>(std::floor(percent / 25)) + 1, RIPE_STAGE);
}

bool isSame(double a, double b) {
    return std::abs(a - b) < 0.01;
}

std::string helpKey() {
    return "Slots" + app().stateManager->roomName() + "UserJackpotHelpShowed";
}

}  // namespace

SlotsFarmUserJackpotSprite::SlotsFarmUserJackpotSprite(SlotsBaseGameView& gameView)
    : delegate_(gameView), state_(stateAs<SlotsFarmStateManager>()), sky_(gameView), tips_(gameView) {
    // The crop, the watering skeleton and the help button must exist before setVisible() below,
    // which uses all three. shownPercent_ is still 0 here, so the crop stays hidden until
    // setUserJackpotAnimation() shows a percentage.
    loadCrop();
    helpButton_ =
        gameView.add(create<Sprite>("Slots_jackpot_tip_button.png"), SlotsWidgetZIndex::Players - 4);
    helpButton_->setPosition(screenSize().width - 45, 150);
    helpButton_->onTap([this] { onShowHelp(); });
    tips_.start([this] { return stageOf(shownPercent_); });
    sky_.showPercent(state_.userJackpotPercent);
    sky_.runJackpotProgressAnimation(state_.userJackpotPercent);
    setVisible(!gameView.isTournament());
    needShowHelp_ = !Engine::get().store().getBool(helpKey());
}

SlotsFarmUserJackpotSprite::~SlotsFarmUserJackpotSprite() = default;

void SlotsFarmUserJackpotSprite::loadCrop() {
    const auto addSkeleton = [this](int z) {
        const auto skeleton = delegate_.add(create<Skeleton>(machineResource("Spine/animation_userjackpot")),
                                            SlotsWidgetZIndex::Players + z);
        skeleton->setPosition(screenSize().width - 105, 110);
        return skeleton;
    };
    crop_ = addSkeleton(-5);
    // The track tells onAnimationEnd() which part of growing or harvesting is over. The watering
    // skeleton has its own handler, as its end matters in other phases too.
    crop_->onEnd([this](int track, const std::string&) { onAnimationEnd(track); });
    crop_->onEvent([this](int, const std::string& event) { onAnimationEvent(event); });
    touchLayer_ = crop_->add(create<Panel>(Size{}), 10);
    touchLayer_->setAnchor(0.5F, 0.5F);
    touchLayer_->setName("crop");
    touchLayer_->onTap([this] { onTapNode(); });
    // A starting size; playIdleAnimation() and playGrowAnimation() fit it to the real stage.
    setUserJackpotTouchSize(2);
    setUserJackpotType();

    watering_ = addSkeleton(-4);
    watering_->onEnd([this](int, const std::string&) { onWateringAnimationEnd(); });
}

void SlotsFarmUserJackpotSprite::setUserJackpotType() {
    // Keeps type_ a valid index into CROPS, whatever the state holds: with six kinds, 7 becomes 5
    // and -1 becomes 0.
    type_ = std::clamp(state_.userJackpotType, 0, static_cast<int>(CROPS.size()) - 1);
}

std::string SlotsFarmUserJackpotSprite::stageName(int stage) const {
    // The ripe name depends on type_: kind 1 gives "lajiao", and with the idle suffix
    // "lajiaodaiji". Whoever needs the name of a harvested crop must ask before type_ changes.
    return stage >= RIPE_STAGE ? CROPS[static_cast<std::size_t>(type_)] : nth(STAGES, stage);
}

// Fits the touch area to the height of the plant.
void SlotsFarmUserJackpotSprite::setUserJackpotTouchSize(int stage) {
    if (stage <= 1) {
        touchLayer_->setSize({250, 280});
        touchLayer_->setPosition(0, 0);
    } else {
        touchLayer_->setSize({stage >= RIPE_STAGE ? 300.F : 250.F, 450});
        touchLayer_->setPosition(stage >= RIPE_STAGE ? -20 : 0, 150);
    }
}

void SlotsFarmUserJackpotSprite::setVisible(bool isVisible) {
    isVisible_ = isVisible;
    sky_.setVisible(isVisible);
    tips_.setVisible(isVisible);
    helpButton_->setVisible(isVisible);
    watering_->setVisible(isVisible);
    // At 0 percent nothing is planted, so the crop stays hidden even when the rest is shown.
    crop_->setVisible(isVisible && shownPercent_ > 0);
}

// ---- change of the percentage ----------------------------------------------------------------------------

void SlotsFarmUserJackpotSprite::refreshValueDelay() {
    if (isSame(shownPercent_, state_.userJackpotPercent)) return;
    // Compares quarters: 20 to 30 goes from 0 to 1 and is passed on at once, while 30 to 40 stays
    // in quarter 1 and waits for the workflow step. A first rise from 0 does not wait either, as
    // it makes the seedling appear.
    if (shownPercent_ == 0 || std::floor(shownPercent_ / 25) < std::floor(state_.userJackpotPercent / 25)) {
        refreshValue();
    } else {
        delegate_.workflow.addHandlerFlow(
            {.name = REFRESH_STEP, .sort = SlotsWorkflowSort::FlyWinNumber, .delay = 2.5},
            [this] { setUserJackpotAnimation(); });
    }
}

void SlotsFarmUserJackpotSprite::refreshValue() {
    if (!isSame(shownPercent_, state_.userJackpotPercent)) setUserJackpotAnimation();
}

void SlotsFarmUserJackpotSprite::refreshNow() {
    // The queued step is the sign that a change still waits. It is removed because refreshValue()
    // takes over its work.
    if (!delegate_.workflow.getFlowByName(REFRESH_STEP)) return;
    delegate_.workflow.removeFlowsByName(REFRESH_STEP);
    refreshValue();
}

void SlotsFarmUserJackpotSprite::setUserJackpotAnimation(bool isInit) {
    const double percent = state_.userJackpotPercent;
    const double before = shownPercent_;
    const bool isRising = !isInit && before < 100 && percent > before;
    // The test for 0 is needed because stageOf() gives 1 for both 0 and 10, yet the seedling has
    // to grow. Otherwise the stage decides: 30 to 40 only waters the crop, 30 to 55 grows it from
    // stage 2 to 3.
    const bool isGrown = isRising && (before == 0 || stageOf(percent) > stageOf(before));
    if (isRising && !isGrown)
        playWateringAnimation();  // ends the previous watering animation, which shows the previous percentage
    shownPercent_ = percent;
    crop_->setVisible(isVisible_ && percent > 0);
    if (isInit) {
        if (percent > 0) playIdleAnimation(stageOf(percent));
        sky_.showPercent(percent);
    } else if (isGrown) {
        addGrowAnimationFlow();
    } else if (isRising) {
        // Growing and Harvested must survive a watering, since onAnimationEnd() ignores the ends
        // of their animations in any other phase.
        if (phase_ == Phase::Idle) phase_ = Phase::Watered;
        playSwayAnimation(stageOf(percent));
    }
}

void SlotsFarmUserJackpotSprite::playIdleAnimation(int stage) {
    setUserJackpotTouchSize(stage);
    crop_->set(NORMAL, stageName(stage) + IDLE_SUFFIX, true);
}

void SlotsFarmUserJackpotSprite::playSwayAnimation(int stage) {
    crop_->set(NORMAL, stageName(stage) + TOUCHED_SUFFIX, false);
    // The idle loop follows by itself; onAnimationEnd() has no branch for the NORMAL track.
    crop_->queue(NORMAL, stageName(stage) + IDLE_SUFFIX, true);
}

void SlotsFarmUserJackpotSprite::playWateringAnimation() {
    watering_->play(WATERING_ANIMATION);  // ends the previous animation
    playSound("SlotsAudio_watering");
}

void SlotsFarmUserJackpotSprite::onWateringAnimationEnd() {
    // The sky catches up after the water has fallen, in every phase. The rest applies just to a
    // watering within a stage, as growth returns to Idle through onAnimationEnd().
    sky_.showPercent(shownPercent_);
    if (phase_ != Phase::Watered) return;
    phase_ = Phase::Idle;
    // Opens the help page, unless pages of a win would cover it or the player has opened a page. In these
    // cases the next watering opens it.
    if (!needShowHelp_ || !delegate_.workflow.checkCanPlay()) return;
    delegate_.workflow.addPushFlow({.name = SlotsStep::CropHelp, .sort = SlotsWorkflowSort::LevelUp},
                                   [this]() -> Ref<PushedWidget> {
                                       // Checked again when the step gets its turn, since a page
                                       // may have opened in the meantime. Returning before the
                                       // flag is cleared leaves the help due for a later watering.
                                       if (delegate_.isBehindPage()) return nullptr;
                                       needShowHelp_ = false;
                                       // The constructor reads this flag, so the page does not
                                       // open by itself again in this room.
                                       Engine::get().store().set(helpKey(), true);
                                       return create<SlotsFarmUserJackpotHelpWidget>();
                                   });
}

// ---- growing ---------------------------------------------------------------------------------------------

void SlotsFarmUserJackpotSprite::addGrowAnimationFlow() {
    phase_ = Phase::Growing;  // keeps a tap from showing the new stage before its animation
    delegate_.workflow.addHandlerFlow({.name = "userJackpotGrow",
                                       .sort = SlotsWorkflowSort::LevelJackpot,
                                       .delay = 2,
                                       .duration = 5,
                                       .isBlocking = true},
                                      [this] { playGrowAnimation(); });
}

void SlotsFarmUserJackpotSprite::playGrowAnimation() {
    // shownPercent_ already holds the new value, so this is the stage to grow into.
    const int stage = stageOf(shownPercent_);
    setUserJackpotTouchSize(stage);
    // Ends the idle loop of the old stage, which would otherwise go on playing on its own track.
    crop_->clearAll();
    // The seedling has no earlier stage to water, so its growth starts directly. For stage 3,
    // stage 2 first sways under the water on GROW_WATER, and the end of that track starts the
    // growth.
    if (stage == 1) {
        crop_->set(GROW, stageName(1), false);
        playGrowthSound(stage);
    } else {
        playWateringAnimation();
        crop_->set(GROW_WATER, stageName(stage - 1) + TOUCHED_SUFFIX, false);
    }
}

void SlotsFarmUserJackpotSprite::playGrowthSound(int stage) {
    // Applies to the whole skeleton, so onAnimationEnd() must set it back to 1 before the idle
    // loop starts.
    crop_->setTimeScale(GROWTH_TIME_SCALE);
    playSound("SlotsAudio_grow_" + std::to_string(stage));
}

void SlotsFarmUserJackpotSprite::onAnimationEnd(int track) {
    // Clearing or replacing a track in other phases must not start a growth or end a claim.
    if (phase_ != Phase::Growing && phase_ != Phase::Harvested) return;
    const int stage = stageOf(shownPercent_);
    if (track == GROW_WATER) {
        crop_->set(GROW, stageName(stage), false);
        playGrowthSound(stage);
    } else if (track == GROW) {
        // Growth is over: taps count again, and a ripe crop can now be harvested.
        phase_ = Phase::Idle;
        crop_->setTimeScale(1);
        playIdleAnimation(stage);
        sky_.showPercent(shownPercent_);
        if (stage < RIPE_STAGE) return;
        sky_.runJackpotProgressAnimation(shownPercent_);
        tips_.showHarvestTip();
    } else if (track == CLAIM) {
        showClaimBonus();  // in case the animation lacks the event that shows the bonus
        // Empties claimFlow_ before ending the step, so that the step is ended once even if this
        // code is reached again.
        if (const auto step = std::exchange(claimFlow_, nullptr)) step->endFlow();
        sky_.runJackpotProgressAnimation(0);
        sky_.showPercent(shownPercent_);
    }
}

// ---- harvest ---------------------------------------------------------------------------------------------

void SlotsFarmUserJackpotSprite::onTapNode() {
    // Watered also refuses taps, so a tap cannot harvest the crop until the watering has ended.
    if (phase_ != Phase::Idle || shownPercent_ <= 0) return;
    if (shownPercent_ < 100) {
        playSwayAnimation(stageOf(shownPercent_));
    } else if (delegate_.checkCanPlay()) {
        tips_.hideHarvestTip();
        addClaimFlow();
    }
}

void SlotsFarmUserJackpotSprite::addClaimFlow() {
    // Set before the step is added, so that a second tap cannot queue a second claim. The step's
    // second callback returns the phase to Idle.
    phase_ = Phase::Harvested;
    claimFlow_ = delegate_.workflow.addFlow(create<SlotsFlowClaimUserJackpotItem>(
        [this](Chips bonus, int nextType) { claimCrops(bonus, nextType); },
        [this] { phase_ = Phase::Idle; }));
    delegate_.lineView->hideLine();
}

void SlotsFarmUserJackpotSprite::claimCrops(Chips bonus, int nextType) {
    // Stored before the animation starts, because its event hands the amount to showClaimBonus().
    jackpotBonus_ = bonus;
    crop_->clearAll();
    crop_->set(CLAIM, stageName(RIPE_STAGE) + HARVESTED_SUFFIX, false);
    playSound("SlotsAudio_claim");
    // Uses type_ while it still names the harvested kind, like the animation above. oldType_ then
    // keeps that kind for the rain before the next one replaces it.
    Engine::get().store().set(SlotsFarmUserJackpotHelpWidget::wonKey(type_), true);
    setUserJackpotTouchSize(1);
    oldType_ = type_;
    state_.userJackpotType = nextType;
    setUserJackpotType();
    // With both values at 0, the next rise counts as a first growth. The crop's visibility is left
    // alone here, so the harvest animation stays on screen despite the 0.
    state_.userJackpotPercent = 0;
    shownPercent_ = 0;
    delegate_.topBar->chips->setDelayAddingChips(HARVEST_REASON, bonus);
}

void SlotsFarmUserJackpotSprite::onAnimationEvent(const std::string& event) {
    if (event == "Event1") showClaimBonus();
    if (event == "Event2") showFreeSpinParticle();
}

void SlotsFarmUserJackpotSprite::showClaimBonus() {
    // Taking the amount and leaving 0 makes a second call harmless: the animation's event and its
    // end both lead here, but the bonus is shown once.
    const Chips bonus = std::exchange(jackpotBonus_, 0);
    if (bonus == 0) return;
    const auto number = crop_->add(
        create<BitmapLabel>("font/font_dailybonus_number_big.fnt", GameUtil::formatNumberWithFormat(bonus)),
        10);
    number->setPosition(-461, 224);
    number->setScale(0.2F);
    // The number is on screen for 0.3 + 2.9 + 0.5 = 3.7 seconds and then removes itself.
    number->run(act::sequence({act::scaleTo(0.3, 1), act::delay(2.9), act::fadeOut(0.5), act::removeSelf()}));

    delegate_.workflow.addFlyWinNumberFlow(
        {.chips = bonus, .toWin = false, .scale = 1.2F, .setHoldWin = false, .showGamble = false});
    // Ends the hold that claimCrops() put on the chips. It is a workflow step so that the counter
    // does not jump ahead of the flying number.
    delegate_.workflow.addHandlerFlow(
        {.name = "userJackpotOver", .sort = SlotsWorkflowSort::FlyWinNumber + 1},
        [this] { refreshChipsAfterAnimation(); });
}

void SlotsFarmUserJackpotSprite::refreshChipsAfterAnimation() {
    // Must use the same reason as claimCrops(), since the amount held is set for each reason.
    delegate_.topBar->chips->setDelayAddingChips(HARVEST_REASON, 0);
}

void SlotsFarmUserJackpotSprite::showFreeSpinParticle() {
    if (cropRain_) cropRain_->remove();
    // type_ already names the next crop at this point, so the picture comes from oldType_.
    const std::string picture =
        machineResource(std::string("Slots_") + CROPS[static_cast<std::size_t>(oldType_)] + ".png");
    // Without a picture for this kind, both the rain and its sound are left out.
    if (!Engine::get().files().exists(picture)) return;
    ParticleSettings rain = ParticleSettings::snow(picture, screenSize());
    rain.duration = 5;
    rain.rate = 25;
    rain.gravityY = -50;
    rain.startSize = {120, 0};
    rain.speed = {1280, 0};
    rain.startSpin = {6000, 3000};
    rain.endSpin = {};
    cropRain_ = delegate_.add(create<ParticleEmitter>(rain), SlotsWidgetZIndex::Players - 7);
    playSound("SlotsAudio_claim_rain");
}

void SlotsFarmUserJackpotSprite::onShowHelp() {
    // Opening the page by the button leaves needShowHelp_ as it is; the automatic opening alone
    // clears it.
    delegate_.openPage(create<SlotsFarmUserJackpotHelpWidget>());
}

}  // namespace slots
