#include "Slots/App/Scene/SlotsEntranceCurtain.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/scene/Stage.h"

namespace slots {
namespace {
constexpr double LONGEST = 15;                   // whatever happens, the machine can be touched then
constexpr float BOTTOM_BAR = 110, TOP_BAR = 75;  // stay free
constexpr int TICKS_AT_ONCE = 8;                 // of the scene, for one that the player sees
}  // namespace

SlotsEntranceCurtain::SlotsEntranceCurtain(const Ref<Node>& gate, const Ref<SlotsBaseGameView>& view)
    : Panel({screenSize().width, screenSize().height - BOTTOM_BAR - TOP_BAR}), gate_(gate), view_(view) {}

void SlotsEntranceCurtain::init() {
    Panel::init();
    setPosition(0, BOTTOM_BAR);
    setTouchEnabled(true);
    onTap([this] { isHurried_ = true; });
    scheduleUpdate();
}

void SlotsEntranceCurtain::update(double dt) {
    age_ += dt;
    const auto gate = gate_.lock();
    const auto view = view_.lock();
    const bool isGateSeen = gate && gate->parent();
    const bool isEntering = view && view->workflow.getFlowByName(SlotsStep::EnterRoom);
    if ((!isGateSeen && !isEntering) || age_ > LONGEST) {
        remove();
    } else if (isHurried_ && !isHurrying_) {
        isHurrying_ = true;
        Director::current()->defer(guarded(this, [](SlotsEntranceCurtain& curtain) { curtain.hurry(); }));
    }
}

// Between two ticks the scene lives through some more of them, as long as the curtain lies on it.
void SlotsEntranceCurtain::hurry() {
    Stage& stage = *Stage::current();
    for (int tick = 1; tick < TICKS_AT_ONCE && parent(); ++tick) {
        stage.runActions(Director::TICK);
        stage.animate(Director::TICK);
        stage.update(Director::TICK);
        stage.runTimers(Director::TICK);
    }
    stage.clear();
    isHurrying_ = false;
}

}  // namespace slots
