/*
 * Drives its own bonus model and shows a shaking icon while the bonus is ready, lucky spins are
 * left or a quest is finished.
 */
#include "host/widget/RewardBadge.h"

#include "engine/widgets/Sprite.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"

namespace host {

// The position is read when a flight starts, so the coins leave from where the badge is then.
RewardBadge::RewardBadge() : hourlyBonus_([this] { return worldPosition(); }) {}

void RewardBadge::init() {
    Node::init();
    icon_ = add(engine::create<engine::Sprite>("hall_present.png"));
    icon_->setScale(0.2F);
    icon_->setVisible(false);
    scheduleUpdate();
}

void RewardBadge::update(double) {
    hourlyBonus_.update();
    icon_->setVisible(hasUnclaimedReward());
    setShaking(*icon_, icon_->visible());
}

bool RewardBadge::hasUnclaimedReward() const {
    auto& session = SessionManager::sharedManager();
    const PlayerInfo* player = session.getPlayerInfo();
    return hourlyBonus_.isReady() || session.getLuckySpinCount() > 0 ||
           (player && player->hasFinishedQuest());
}

}  // namespace host
