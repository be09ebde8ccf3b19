/*
 * Passes the chips and gems of the player's record to two counters, at once in the constructor and
 * then on each update in the chosen mode. Without a player the counters keep their last targets.
 */
#include "host/widget/PlayerCounters.h"

#include "host/session/SessionManager.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace host {

using engine::Label;

namespace {

engine::Ref<ScrollNumberWidgetContainer> createCounter(const engine::Node& layout, const char* name) {
    auto label = layout.find<Label>(name);
    return label ? ScrollNumberWidgetContainer::create(label) : nullptr;
}

// A rolling counter gets its target only when it changes, because setTarget() restarts the full
// roll time and would otherwise do so every tick. With `rolling` off the target is set each time,
// which also ends a running roll.
void setTargetIfChanged(const engine::Ref<ScrollNumberWidgetContainer>& counter, Chips value, bool rolling) {
    if (counter && (!rolling || counter->target() != value)) counter->setTarget(value, rolling);
}

}  // namespace

PlayerCounters::PlayerCounters(const engine::Node& layout, Mode mode)
    : chips_(createCounter(layout, "chips")), gems_(createCounter(layout, "gems")), mode_(mode) {
    updateTargets(false);
}

void PlayerCounters::update(double) {
    updateTargets(mode_ == Mode::Rolling);
}

void PlayerCounters::updateTargets(bool rolling) {
    auto& session = SessionManager::sharedManager();
    const auto* player = session.getPlayerInfo();
    if (!player) return;
    const Chips chips = session.getVisibleChips();
    const bool isLess = chips_ && chips < chips_->target();
    setTargetIfChanged(chips_, chips, rolling && !isLess);  // chips roll up, but disappear at once
    setTargetIfChanged(gems_, player->getDiamondCount(), rolling);
}

}  // namespace host
