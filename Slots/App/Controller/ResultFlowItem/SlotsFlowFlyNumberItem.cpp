#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/TopBar.h"
#include "engine/widgets/FrameAnimation.h"

namespace slots {

SlotsFlowFlyNumberItem::SlotsFlowFlyNumberItem(const FlyWinNumber& number) : number_(number) {
    name = "FlyNumber";
    flowSort = SlotsWorkflowSort::FlyWinNumber;
    delayTime = number.delay;
}

void SlotsFlowFlyNumberItem::start() {
    Engine::get().pictures().prefetch("Slots_coin_boom1.png");
    numBg_ = delegate->add(create<Sprite>("Slots_number_bg.png"), SlotsWidgetZIndex::SmallEffect);
    numBg_->setPosition(screenSize().center());
    const auto sum = numBg_->add(create<BitmapLabel>("font/font_number_slots_flynumber.fnt",
                                                     "+" + GameUtil::formatNumberWithFormat(number_.chips)));
    sum->setPosition(numBg_->size().center());
    sum->setScale(number_.scale);

    numBg_->run(act::sequence({act::scaleTo(0.1, 1.1F), act::scaleTo(0.025, 1),
                               act::delay(number_.holdingTime), act::call([this] { fly(); })}));
}

// Determines the target only now, as the bars may still have been moving when the number appeared.
void SlotsFlowFlyNumberItem::fly() {
    const bool toChips = !number_.toWin && !currentTournament();
    const auto place =
        toChips ? delegate->topBar->getChipsLabelPosition() : delegate->bottomBar->getWinLabelPosition();
    const Point target = place.value_or(screenSize().center());
    playSound("SlotsAudio_number_fly");
    numBg_->run(
        act::sequence({act::moveTo(0.5, target), act::call([this, target] { onFlyingWinArrived(target); })}));
}

void SlotsFlowFlyNumberItem::onFlyingWinArrived(Point target) {
    cleanup();
    isOver = true;
    showCoinBurst(target);
    SlotsControl& control = *delegate->control;
    if (number_.setHoldWin) control.addHoldingWin(-number_.chips);
    control.refreshChips();
    if (number_.toWin) control.addShowWinValue(number_.chips);
    if (number_.showGamble) delegate->gamble->showGambleGameBtn(true);
}

void SlotsFlowFlyNumberItem::showCoinBurst(Point target) {
    playSound("SlotsAudio_number_fly_boom");
    const auto burst = delegate->add(create<Sprite>(), SlotsWidgetZIndex::SmallEffect);
    burst->setPosition(target);
    burst->run(act::sequence(
        {act::frames(act::numberedFrames("Slots_coin_boom%d.png", 1, 10), 0.1), act::removeSelf()}));
}

void SlotsFlowFlyNumberItem::cleanup() {
    if (const auto node = std::exchange(numBg_, nullptr)) node->remove();
}

}  // namespace slots
