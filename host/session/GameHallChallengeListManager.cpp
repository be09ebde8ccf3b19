#include "host/session/GameHallChallengeListManager.h"

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/HostScreens.h"
#include "host/platform/LocalizeManager.h"
#include "host/session/SessionManager.h"
#include "server/hall/Prices.h"

namespace host {
namespace {

constexpr int RATING = 1;

std::string key(int task) {
    return "HostTaskCompleted" + std::to_string(task);
}

}  // namespace

GameHallChallengeListManager& GameHallChallengeListManager::sharedInstance() {
    static GameHallChallengeListManager manager;  // everything it knows is in the key-value store
    return manager;
}

bool GameHallChallengeListManager::offersRating() const {
    return engine::Engine::get().store().getBool("HostOffersRating", true);
}

bool GameHallChallengeListManager::getIsTaskCompleted(int task) const {
    return engine::Engine::get().store().getBool(key(task));
}

Chips GameHallChallengeListManager::getTaskReward(int) const {
    return server::RATE_REWARD * SessionManager::sharedManager().getPresentFactor();
}

void GameHallChallengeListManager::ratingRewarded() {
    engine::Engine::get().store().set(key(RATING), true);
    HostContext& host = HostContext::get();
    host.screens().prompt(host.texts().localized("Your reward has been added to your chips."));
}

}  // namespace host
