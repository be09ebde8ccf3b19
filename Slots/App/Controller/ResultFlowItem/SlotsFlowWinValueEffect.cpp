#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"

#include <algorithm>
#include <array>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

struct WinEffect {
    Chips minBetMultiple;  // minimum win, in total bets
    const char* animation;
    const char* sound;
    double hoverTime;
};
constexpr double BLOCKED_SECONDS = 0.2;
constexpr std::array WIN_EFFECTS{WinEffect{3, "animation3", "SlotsAudio_win_effect_3", 1.65},
                                 WinEffect{1, "animation2", "SlotsAudio_win_effect_2", 1.35},
                                 WinEffect{0, "animation", "SlotsAudio_win_effect_1", 1.35}};

const WinEffect& winEffectFor(Chips win) {
    const Chips bet = state().getTotalBet();
    return *std::ranges::find_if(WIN_EFFECTS,
                                 [=](const WinEffect& effect) { return win >= effect.minBetMultiple * bet; });
}

}  // namespace

SlotsFlowWinValueEffect::SlotsFlowWinValueEffect(Chips win, std::function<void()> onLanded)
    : win_(win), onLanded_(std::move(onLanded)) {
    name = SlotsStep::WinValueEffect;
    flowSort = SlotsWorkflowSort::FlyWinNumber;
    delayTime = 0;
    isMomentary = true;
}

void SlotsFlowWinValueEffect::update(double dt) {
    if (std::exchange(elapsed_, elapsed_ + dt) == 0) showAnimation();
    pauseFlow = elapsed_ < BLOCKED_SECONDS || delegate->isFreeSpin() || isPageNext();
}

bool SlotsFlowWinValueEffect::isPageNext() const {
    const SlotsWorkflow& queue = delegate->workflow;
    return queue.getFlowByName(SlotsStep::Jackpot) || queue.getFlowByName(SlotsStep::LevelUp) ||
           queue.getFlowByName(SlotsStep::CropHelp);
}

void SlotsFlowWinValueEffect::showAnimation() {
    const Point center = screenSize().center();
    coins_ = delegate->add(create<Skeleton>("Slots/SlotsCommon/Spine/SlotsCommon_win_effect"),
                           SlotsWidgetZIndex::SmallEffect);
    coins_->setPosition(center);
    label_ = delegate->add(
        create<BitmapLabel>("font/font_dailybonus_number_big.fnt", GameUtil::formatNumberWithFormat(win_)),
        SlotsWidgetZIndex::SmallEffect + 1);
    label_->setPosition(center);
    label_->setScale(8);
    label_->setOpacity(100);

    const Point target = delegate->bottomBar->getWinLabelWorldPosition().value_or(center);
    const double hover = winEffectFor(win_).hoverTime;
    label_->run(act::sequence({act::scaleTo(0.15, 0.65F), act::call([this] { playAnimation(); }),
                               act::scaleTo(0.15, 0.8F), act::delay(hover), act::moveTo(0.5, target),
                               act::call([this] { stopAnimation(); })}));
    label_->run(act::sequence({act::fadeIn(0.1), act::delay(hover + 0.3), act::scaleTo(0.4, 0.6F)}));
}

void SlotsFlowWinValueEffect::playAnimation() {
    const WinEffect& effect = winEffectFor(win_);
    std::static_pointer_cast<Skeleton>(coins_)->play(effect.animation);
    playSound(effect.sound);
}

void SlotsFlowWinValueEffect::cleanup() {
    stopAnimation();
}

void SlotsFlowWinValueEffect::stopAnimation() {
    isOver = true;
    if (coins_) coins_->remove();
    if (label_) label_->remove();
    if (const auto landed = std::exchange(onLanded_, nullptr)) landed();
}

}  // namespace slots
