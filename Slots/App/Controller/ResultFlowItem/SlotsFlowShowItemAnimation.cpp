#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowItemAnimation.h"

#include "Slots/App/SlotsConfig.h"
#include "host/HostEvents.h"

namespace slots {
namespace {

constexpr double MAX_ANIMATION_SECONDS = 15;  // limit for animations that never post their event

struct KindRow {
    const char* name;
    int sort;
    const char* awaitedEvent;
};

constexpr KindRow KINDS[] = {
    {SlotsFlowShowItemAnimation::ITEMS_STEP, SlotsWorkflowSort::ItemsAnimation, "onSlotsShowFlyingNumber"},
    {SlotsFlowShowItemAnimation::FEATURE_STEP, SlotsWorkflowSort::FeatureAnimation,
     "onSlotsFeatureAnimationDone"},
};

}  // namespace

SlotsFlowShowItemAnimation::SlotsFlowShowItemAnimation(Kind kind, std::function<void()> play,
                                                       std::function<void()> stop)
    : play_(std::move(play)), stop_(std::move(stop)) {
    const KindRow& row = KINDS[static_cast<int>(kind)];
    name = row.name;
    flowSort = row.sort;
    awaitedEvent_ = row.awaitedEvent;
    delayTime = MAX_ANIMATION_SECONDS;
}

void SlotsFlowShowItemAnimation::init() {
    eventSubscription_ = host::events().on<host::EffectEvent>([this](const host::EffectEvent& event) {
        if (event.name == awaitedEvent_) pauseFlow = false;
    });
}

void SlotsFlowShowItemAnimation::update(double dt) {
    if (const auto play = std::exchange(play_, nullptr)) play();
    delayTime -= dt;
    if (!pauseFlow || delayTime > 0) return;
    if (stop_) stop_();
    // Posts the missing event, as other listeners wait for it too.
    host::events().post(host::EffectEvent{awaitedEvent_});
}

void SlotsFlowShowItemAnimation::cleanup() {
    if (stop_) stop_();
    eventSubscription_.end();
}

}  // namespace slots
