#include "host/widget/PlayerCounters.h"

#include "host/session/SessionManager.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace host {

using engine::Label;

namespace {

engine::Ref<ScrollNumberWidgetContainer> counterOn(const engine::Node& layout, const char* name) {
    auto label = layout.find<Label>(name);
    return label ? ScrollNumberWidgetContainer::create(label) : nullptr;
}

void aim(const engine::Ref<ScrollNumberWidgetContainer>& counter, Chips value, bool rolling) {
    if (counter && (!rolling || counter->target() != value)) counter->setTarget(value, rolling);
}

}  // namespace

PlayerCounters::PlayerCounters(const engine::Node& layout, Pace pace)
    : chips_(counterOn(layout, "chips")), gems_(counterOn(layout, "gems")), pace_(pace) {
    follow(false);
}

void PlayerCounters::update(double dt) {
    follow(pace_ == Pace::Rolling);
    if (chips_) chips_->update(dt);
    if (gems_) gems_->update(dt);
}

void PlayerCounters::follow(bool rolling) {
    auto& session = SessionManager::sharedManager();
    const auto* player = session.getPlayerInfo();
    if (!player) return;
    const Chips chips = session.getChipsShown();
    const bool isLess = chips_ && chips < chips_->target();
    aim(chips_, chips, rolling && !isLess);  // what is held back must not be seen rolling away
    aim(gems_, player->getDiamondCount(), rolling);
}

}  // namespace host
