#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Base/SlotsSumPlate.h"
#include "Slots/App/View/Effect/HoveringPlate.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/TopBar.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

struct WinSize {
    Chips timesTheBet;  // at least
    const char* animation;
    const char* sound;
    double hoverTime;
    float scale;  // of the plate over the reels. 0: too little to stop the game for, told on the win field
    float slam;   // so much larger it comes
};
constexpr std::array SIZES{WinSize{3, "animation3", "SlotsAudio_win_effect_3", 1.65, 1.15F, 1.9F},
                           WinSize{1, "animation2", "SlotsAudio_win_effect_2", 1.35, 0.92F, 1.6F},
                           WinSize{0, "animation", "SlotsAudio_win_effect_1", 1.35, 0, 1}};

const WinSize& sizeOf(Chips win) {
    const Chips bet = state().getTotalBet();
    return *std::ranges::find_if(SIZES, [=](const WinSize& size) { return win >= size.timesTheBet * bet; });
}

constexpr HoveringPlate PLATE{.size = {330, 136}, .rays = 1.3F};

// As wide as the field that the sum will land in, and on its lower edge: the tips look out above.
PlatePlace placeOnField(const SlotsSpinItemsWidget& reels, Rect field) {
    constexpr Size WHOLE_PLATE{380, 170};
    const float scale = 0.95F * field.width / WHOLE_PLATE.width;
    const Point middle{field.center().x, field.y + WHOLE_PLATE.height * scale / 2};
    return {reels.itemPanel->toLocal(middle), scale};
}

}  // namespace

SlotsFlowWinValueEffect::SlotsFlowWinValueEffect(Chips win, bool holdsAll, std::function<void()> onLanded)
    : win_(win), pauseFlowTime_(holdsAll ? 100 : 0.2), onLanded_(std::move(onLanded)) {
    name = SlotsStep::WinValueEffect;
    flowSort = SlotsWorkflowSort::FlyWinNumber;
    delayTime = 0;
}

void SlotsFlowWinValueEffect::update(double dt) {
    if (std::exchange(time_, time_ + dt) == 0) showAnimation();
    if (time_ >= pauseFlowTime_) pauseFlow = false;
}

void SlotsFlowWinValueEffect::showAnimation() {
    label_ = delegate->add(
        createSumPlate("font/font_dailybonus_number_big.fnt", GameUtil::formatNumberWithFormat(win_)),
        SlotsWidgetZIndex::SmallEffect + 1);
    const Point target = delegate->bottomBar->getWinLabelWorldPosition().value_or(
        delegate->spinItemsView->itemPanel->worldPosition());
    const SlotsSpinItemsWidget& reels = *delegate->spinItemsView;
    const bool isOverReels = sizeOf(win_).scale > 0;
    const Rect field = delegate->bottomBar->getWinFieldInWorld();
    const auto [inWindow, size] =
        isOverReels ? freePlaceOn(reels, PLATE, sizeOf(win_).scale, field) : placeOnField(reels, field);
    const Point place = reels.itemPanel->toWorld(inWindow);
    if (isOverReels) countUp();
    label_->setPosition(place);
    label_->setScale(sizeOf(win_).slam * size);
    label_->setOpacity(100);
    coins_ = delegate->add(create<Skeleton>(machineResource("Spine/win")), SlotsWidgetZIndex::SmallEffect);
    coins_->setPosition(place);

    const double hover = sizeOf(win_).hoverTime;
    constexpr double SWELL = 0.45;
    const float swollen = (sizeOf(win_).slam > 1 ? 1.07F : 1.02F) * size;
    const auto swell =
        act::sequence({act::scaleTo(SWELL / 2, swollen, Ease::sineInOut()), act::scaleTo(SWELL / 2, size)});
    const auto step = std::weak_ptr(std::static_pointer_cast<SlotsFlowWinValueEffect>(shared_from_this()));
    const auto call = [step](void (SlotsFlowWinValueEffect::*f)()) {
        return act::call([step, f] {
            if (const auto self = step.lock()) (self.get()->*f)();
        });
    };
    label_->run(act::sequence(
        {act::scaleTo(0.15, 0.8F * size, Ease::out()), call(&SlotsFlowWinValueEffect::playAnimation),
         act::scaleTo(0.15, size),
         act::together({act::delay(hover), act::repeat(static_cast<int>(hover / SWELL), swell)}),
         act::moveTo(0.5, target), call(&SlotsFlowWinValueEffect::stopAnimation)}));
    label_->run(act::sequence({act::fadeIn(0.1), act::delay(hover + 0.3), act::scaleTo(0.4, 0.45F)}));
}

void SlotsFlowWinValueEffect::countUp() {
    constexpr double TIME = 0.9;
    const auto number = std::static_pointer_cast<BitmapLabel>(label_->children().front());
    label_->run(act::progress(TIME, [number, win = win_](double way) {
        const double left = (1 - way) * (1 - way);
        number->setText(
            GameUtil::formatNumberWithFormat(win - static_cast<Chips>(static_cast<double>(win) * left)));
    }));
}

void SlotsFlowWinValueEffect::playAnimation() {
    const WinSize& size = sizeOf(win_);
    std::static_pointer_cast<Skeleton>(coins_)->play(size.animation);
    playSound(size.sound);
}

void SlotsFlowWinValueEffect::cleanup() {
    if (label_) hurryToChips();
    stopAnimation();
}

// The next spin has begun, and the field it was to land in is empty again.
void SlotsFlowWinValueEffect::hurryToChips() {
    constexpr double TIME = 0.35;
    const auto chips = delegate->topBar->getChipsLabelPosition();
    if (!chips) return;
    const auto plate = std::exchange(label_, nullptr);
    plate->stopActions();
    plate->setOpacity(255);
    std::static_pointer_cast<BitmapLabel>(plate->children().front())
        ->setText(GameUtil::formatNumberWithFormat(win_));
    plate->run(act::scaleTo(TIME, 0.3F));
    plate->run(act::sequence({act::moveTo(TIME, *chips, Ease::in()), act::removeSelf()}));
}

void SlotsFlowWinValueEffect::stopAnimation() {
    isOver = true;
    if (coins_) coins_->remove();
    if (label_) label_->remove();
    if (const auto landed = std::exchange(onLanded_, nullptr)) landed();
}

}  // namespace slots
