#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowItem.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {
constexpr float OVERSHOOT = 20;       // points beyond the rest position
constexpr double RETURN_SPEED = 100;  // points per second
}  // namespace

SlotsSpinFlowItem::SlotsSpinFlowItem() {
    flowSort = SlotsSpinWorkflowSort::SpinColumnBase;
    pauseFlow = false;
    delayTime = 1;
    name = "spin";
}

void SlotsSpinFlowItem::update(double dt) {
    delayTime -= dt;
    if (state == State::Spin && delayTime > 0) {
        scroll(dt);
        if (isNervousSpin && !isShowNervous_) startSuspense();
        return;
    }
    if (isShowNervous_) endSuspense();
    if (state == State::Spin) {
        state = State::Settle;
        moveToResultPosition();
    } else if (state == State::Settle) {
        settle(dt);
    }
}

void SlotsSpinFlowItem::startSuspense() {
    isShowNervous_ = true;
    playSound("SlotsAudio_Nervous");
    delegate->showScatterColumnEffect(column_.number);
}

void SlotsSpinFlowItem::endSuspense() {
    isShowNervous_ = false;
    delegate->stopScatterColumnEffect();
}

void SlotsSpinFlowItem::scroll(double dt) {
    itemsMove(static_cast<float>((isMoveUp ? m_spinSpeed : -m_spinSpeed) * dt));
}

void SlotsSpinFlowItem::moveToResultPosition() {
    playSound("SlotsAudio_spin_stop");
    for (const auto& item : column_.items) item->showNormal();
    const float landing = column_.restPosition.y + (isMoveUp ? OVERSHOOT : -OVERSHOOT);
    itemsMove(landing - column_.items.front()->position().y);
}

void SlotsSpinFlowItem::settle(double dt) {
    const float missing = column_.restPosition.y - column_.items.front()->position().y;
    const bool isAtRest = isMoveUp ? missing >= 0 : missing <= 0;
    if (isAtRest) {
        itemsMove(missing);
        complete();
    } else {
        itemsMove(static_cast<float>((isMoveUp ? -RETURN_SPEED : RETURN_SPEED) * dt));
    }
}

void SlotsSpinFlowItem::complete() {
    state = State::Stop;
    isOver = true;
    delegate->onColumnSpinCompleted();
}

}  // namespace slots
