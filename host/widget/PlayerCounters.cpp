#include "host/widget/PlayerCounters.h"

#include <algorithm>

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

void PlayerCounters::holdBack(Chips chips) {
    const bool less = chips > heldBack_;
    heldBack_ = chips;
    follow(!less && pace_ == Pace::Rolling);  // what is held back must not be seen rolling away
}

void PlayerCounters::follow(bool rolling) {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    if (!player) return;
    aim(chips_, std::max<Chips>(0, player->getChipsNumber() - heldBack_), rolling);
    aim(gems_, player->getDiamondCount(), rolling);
}

}  // namespace host
