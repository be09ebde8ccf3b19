#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowItemAnimation.h"

#include "Slots/App/SlotsConfig.h"
#include "host/HostEvents.h"

namespace slots {
namespace {

constexpr double LONGEST_SHOW = 15;  // a script without the awaited moment must not end the game

struct KindRow {
    const char* name;
    int sort;
    const char* awaitedMoment;
};

constexpr KindRow KINDS[] = {
    {SlotsFlowShowItemAnimation::ITEMS, SlotsWorkflowSort::ItemsAnimation, "onSlotsShowFlyingNumber"},
    {SlotsFlowShowItemAnimation::FEATURE, SlotsWorkflowSort::FeatureAnimation, "onSlotsFeatureAnimationDone"},
};

}  // namespace

SlotsFlowShowItemAnimation::SlotsFlowShowItemAnimation(Kind kind, std::function<void()> play,
                                                       std::function<void()> stop)
    : play_(std::move(play)), stop_(std::move(stop)) {
    const KindRow& row = KINDS[static_cast<int>(kind)];
    name = row.name;
    flowSort = row.sort;
    awaitedMoment_ = row.awaitedMoment;
    delayTime = LONGEST_SHOW;
}

void SlotsFlowShowItemAnimation::init() {
    moments_ = host::events().on<host::EffectMoment>([this](const host::EffectMoment& moment) {
        if (moment.name == awaitedMoment_) pauseFlow = false;
    });
}

void SlotsFlowShowItemAnimation::update(double dt) {
    if (!std::exchange(isShowing_, true)) play_();
    delayTime -= dt;
    if (!pauseFlow || delayTime > 0) return;
    if (stop_) stop_();
    host::events().post(host::EffectMoment{awaitedMoment_});  // others wait for it too
}

void SlotsFlowShowItemAnimation::cleanup() {
    if (stop_) stop_();
    moments_.end();
}

}  // namespace slots
