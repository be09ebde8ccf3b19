#include "host/session/GameHallChallengeListManager.h"

#include "engine/Engine.h"
#include "host/session/SessionManager.h"
#include "host/view/RXPromptView.h"
#include "server/hall/Prices.h"

namespace host {

GameHallChallengeListManager& GameHallChallengeListManager::sharedInstance() {
    static GameHallChallengeListManager manager;  // has no state
    return manager;
}

bool GameHallChallengeListManager::isRatingOffered() const {
    return engine::Engine::get().store().getBool("HostOffersRating", true);
}

bool GameHallChallengeListManager::getIsTaskCompleted(int) const {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    return player && player->getHasRated();
}

Chips GameHallChallengeListManager::getTaskReward(int) const {
    return server::RATING_REWARD_CHIPS * SessionManager::sharedManager().getRewardMultiplier();
}

void GameHallChallengeListManager::onRatingRewarded() {
    RXPromptView::show("Your reward has been added to your chips.");
}

}  // namespace host
