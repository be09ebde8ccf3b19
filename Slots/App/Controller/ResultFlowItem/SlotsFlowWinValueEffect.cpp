#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"

#include <cstdlib>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Base/SlotsSumPlate.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

struct WinSize {
    const char* animation;
    const char* sound;
    double hoverTime;
    float scale;  // of the plate
};

// By the win's ratio to the total bet.
WinSize sizeOf(Chips win) {
    const Chips bet = app().stateManager->getTotalBet();
    if (win < bet) return {"animation", "SlotsAudio_win_effect_1", 1.35, 0.72F};
    if (win < 3 * bet) return {"animation2", "SlotsAudio_win_effect_2", 1.35, 0.92F};
    return {"animation3", "SlotsAudio_win_effect_3", 1.65, 1.15F};
}

// The number hovers over the middle reel, as near to the middle as leaves most winners free; where it
// must cover one, at the foot of the reel.
Point placeOn(const SlotsSpinItemsWidget& reels) {
    const int middle = (reels.tableColumnCount + 1) / 2;
    const auto hidden = [&](int row) {
        int count = 0;
        for (const int column : {middle - 1, middle, middle + 1}) {
            const auto symbol = reels.item({column, row});
            if (symbol && symbol->isWin) count += column == middle ? 3 : 1;  // it only touches the neighbours
        }
        return std::pair(count, count >= 3 ? -row : std::abs(2 * row - reels.tableRowCount - 1));
    };
    int best = reels.tableRowCount;
    for (int row = best - 1; row >= 1; --row) {
        if (hidden(row) < hidden(best)) best = row;
    }
    return reels.itemPanel->toWorld(reels.getElementDefaultPostion(middle, best));
}

}  // namespace

SlotsFlowWinValueEffect::SlotsFlowWinValueEffect(Chips win, bool holdsAll, std::function<void()> onLanded)
    : win_(win), pauseFlowTime_(holdsAll ? 100 : 0.2), onLanded_(std::move(onLanded)) {
    name = SlotsStep::WinValueEffect;
    flowSort = SlotsWorkflowSort::FlyWinNumber;
    delayTime = 0;
}

void SlotsFlowWinValueEffect::update(double dt) {
    if (!std::exchange(isShowing_, true)) showAnimation();
    pauseFlowTime_ -= dt;
    if (pauseFlowTime_ <= 0) pauseFlow = false;
}

void SlotsFlowWinValueEffect::showAnimation() {
    label_ = delegate->add(
        createSumPlate("font/font_dailybonus_number_big.fnt", GameUtil::formatNumberWithFormat(win_)),
        SlotsWidgetZIndex::SmallEffect + 1);
    const float size = sizeOf(win_).scale;
    const Point place = placeOn(*delegate->spinItemsView);
    label_->setPosition(place);
    label_->setScale(1.6F * size);
    label_->setOpacity(100);
    coins_ = delegate->add(create<Skeleton>("Slots/SlotsCommon/Spine/SlotsCommon_win_effect"),
                           SlotsWidgetZIndex::SmallEffect);
    coins_->setPosition(place);

    const double hover = sizeOf(win_).hoverTime;
    const Point target = delegate->bottomBar->getWinLabelWorldPosition().value_or(place);
    const auto step = std::weak_ptr(std::static_pointer_cast<SlotsFlowWinValueEffect>(shared_from_this()));
    const auto call = [step](void (SlotsFlowWinValueEffect::*f)()) {
        return act::call([step, f] {
            if (const auto self = step.lock()) (self.get()->*f)();
        });
    };
    label_->run(act::sequence({act::scaleTo(0.15, 0.8F * size, Ease::out()),
                               call(&SlotsFlowWinValueEffect::playAnimation), act::scaleTo(0.15, size),
                               act::delay(hover), act::moveTo(0.5, target),
                               call(&SlotsFlowWinValueEffect::stopAnimation)}));
    label_->run(act::sequence({act::fadeIn(0.1), act::delay(hover + 0.3), act::scaleTo(0.4, 0.45F)}));
}

void SlotsFlowWinValueEffect::playAnimation() {
    const WinSize size = sizeOf(win_);
    std::static_pointer_cast<Skeleton>(coins_)->play(size.animation);
    playSound(size.sound);
}

void SlotsFlowWinValueEffect::stopAnimation() {
    isOver = true;
    if (coins_) coins_->remove();
    if (label_) label_->remove();
    if (const auto landed = std::exchange(onLanded_, nullptr)) landed();
}

}  // namespace slots
