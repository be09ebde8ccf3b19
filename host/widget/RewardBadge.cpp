#include "host/widget/RewardBadge.h"

#include "engine/widgets/Sprite.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"

namespace host {

GiftsMark::GiftsMark() : hourlyBonus_([this] { return worldPosition(); }) {}

void GiftsMark::init() {
    Node::init();
    present_ = add(engine::create<engine::Sprite>("hall_present.png"));
    present_->setScale(0.2F);
    present_->setVisible(false);
    scheduleUpdate();
}

void GiftsMark::onEnter() {
    Node::onEnter();
    hourlyBonus_.ask();
}

void GiftsMark::update(double) {
    hourlyBonus_.update();
    const bool isWaiting = isAnythingWaiting();
    if (isWaiting == present_->visible()) return;
    present_->setVisible(isWaiting);
    shakeWhileWaiting(*present_, isWaiting);
}

bool GiftsMark::isAnythingWaiting() const {
    auto& session = SessionManager::sharedManager();
    const PlayerInfo* player = session.getPlayerInfo();
    return hourlyBonus_.isReady() || session.getLuckySpinCount() > 0 ||
           (player && player->hasFinishedQuest());
}

}  // namespace host
