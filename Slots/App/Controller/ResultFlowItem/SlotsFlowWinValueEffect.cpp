#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

struct WinSize {
    const char* animation;
    const char* sound;
    double hoverTime;
};

// By the win's ratio to the total bet.
WinSize sizeOf(Chips win) {
    const Chips bet = app().stateManager->getTotalBet();
    if (win < bet) return {"animation", "SlotsAudio_win_effect_1", 1.35};
    if (win < 3 * bet) return {"animation2", "SlotsAudio_win_effect_2", 1.35};
    return {"animation3", "SlotsAudio_win_effect_3", 1.65};
}

// The number hovers in the middle of the reels and leaves winners free: over the symbol that stands there, or
// on its lower edge when that symbol wins, below the word of a wild or a scatter. With an even number of rows
// the edge is the middle, and good unless the symbol under it wins.
Point placeOn(const SlotsSpinItemsWidget& reels, float height) {
    const Cell middle{(reels.tableColumnCount + 1) / 2, (reels.tableRowCount + 1) / 2};
    const auto wins = [&](int row) {
        const auto symbol = reels.item({middle.col, row});
        return symbol && symbol->isWin;
    };
    Point place = reels.getElementDefaultPostion(middle.col, middle.row);
    const bool isOddRows = reels.tableRowCount % 2 == 1;
    if (wins(middle.row) || !(isOddRows || wins(middle.row + 1))) {
        place.y -= config().rowPitch() / 2;
        if (const auto symbol = reels.item(middle); symbol && symbol->isSpecial()) place.y -= height / 2;
    }
    return reels.itemPanel->toWorld(place);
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
    constexpr float HOVERING = 0.8F;
    label_ = delegate->add(
        create<BitmapLabel>("font/font_dailybonus_number_big.fnt", GameUtil::formatNumberWithFormat(win_)),
        SlotsWidgetZIndex::SmallEffect + 1);
    const SlotsSpinItemsWidget& reels = *delegate->spinItemsView;
    const float widest = 1.1F * config().columnPitch();
    const float size = std::min(1.0F, widest / (HOVERING * label_->size().width));
    const Point place = placeOn(reels, HOVERING * size * label_->size().height);
    label_->setPosition(place);
    label_->setScale(8);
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
    label_->run(act::sequence({act::scaleTo(0.15, 0.65F * size, Ease::out()),
                               call(&SlotsFlowWinValueEffect::playAnimation),
                               act::scaleTo(0.15, HOVERING * size), act::delay(hover),
                               act::moveTo(0.5, target), call(&SlotsFlowWinValueEffect::stopAnimation)}));
    label_->run(act::sequence({act::fadeIn(0.1), act::delay(hover + 0.3), act::scaleTo(0.4, 0.6F * size)}));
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
