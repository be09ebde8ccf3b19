#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowItem.h"

#include <algorithm>
#include <cmath>

#include "Slots/App/AppContext.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {
constexpr float OVERSHOOT = 20;       // points past the rest position
constexpr double RETURN_SPEED = 100;  // points a second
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
        state = State::Shock;
        moveToResultPosition();
    } else if (state == State::Shock) {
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
    delegate->stopScatterCollumnEffect();
}

void SlotsSpinFlowItem::scroll(double dt) {
    const double seconds = delayTime + dt;
    constexpr double NOISE = 1e-6;
    if (std::abs(seconds - timeLeft_) > NOISE) measureWay(seconds);
    const double distance = wayLeft_ * dt / seconds;
    wayLeft_ -= distance;
    timeLeft_ = delayTime;
    itemsMove(static_cast<float>(isMoveUp ? distance : -distance));
}

// The rest of the way to the landing, and as many rounds as fit best to the speed: at least one, in which
// every symbol of the result rolls in.
void SlotsSpinFlowItem::measureWay(double seconds) {
    const double round = column_.pitch * static_cast<float>(column_.items.size());
    const bool isRollingIn = wayLeft_ > 0 && wayLeft_ < round;
    if (isRollingIn && seconds < timeLeft_) return;  // the player's stop: the same way, only faster
    const double toLanding = column_.items.front()->position().y - landingPlace();
    const double rest = std::fmod((isMoveUp ? -toLanding : toLanding) + 2 * round, round);
    const double rounds = std::round((m_spinSpeed * seconds - rest) / round);
    wayLeft_ = rest + std::max(rounds, 1.0) * round;
}

float SlotsSpinFlowItem::landingPlace() const {
    return column_.restPosition.y + (isMoveUp ? OVERSHOOT : -OVERSHOOT);
}

bool SlotsSpinFlowItem::isOnLastRound(const SlotsItemSprite& item) const {
    const double end = item.position().y + (isMoveUp ? wayLeft_ : -wayLeft_);
    const double round = column_.pitch * static_cast<float>(column_.items.size());
    return end >= -column_.pitch && end < round - column_.pitch;
}

void SlotsSpinFlowItem::moveToResultPosition() {
    wayLeft_ = 0;
    playSound("SlotsAudio_spin_stop");
    for (const auto& item : column_.items) item->showNormal();
    itemsMove(landingPlace() - column_.items.front()->position().y);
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
