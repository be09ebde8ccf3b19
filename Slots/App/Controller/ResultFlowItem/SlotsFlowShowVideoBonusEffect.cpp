#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusEffect.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowShowVideoBonusEffect::SlotsFlowShowVideoBonusEffect() {
    name = "VideoBonus";
    flowSort = SlotsWorkflowSort::VideoBonus;
    delayTime = 1.5;
}

void SlotsFlowShowVideoBonusEffect::update(double dt) {
    if (!bonusImg_) showDoubleBonusEffect();
    delayTime -= dt;
    if (delayTime >= 0) return;
    isOver = true;
    cleanup();
}

void SlotsFlowShowVideoBonusEffect::showDoubleBonusEffect() {
    bonusImg_ = delegate->add(create<Sprite>("slots_bonus_x2.png"), SlotsWidgetZIndex::SmallEffect + 1);
    bonusImg_->setPosition(screenSize().center());
    bonusImg_->setScale(0.1F);
    bonusImg_->setOpacity(100);
    bonusImg_->run(act::sequence({act::scaleTo(0.3, 1.5F), act::scaleTo(0.1, 0.9F), act::scaleTo(0.1, 1)}));
    bonusImg_->run(act::fadeIn(0.15));
}

void SlotsFlowShowVideoBonusEffect::cleanup() {
    if (bonusImg_) bonusImg_->remove();
}

}  // namespace slots
