#include "host/session/GameHallChallengeListManager.h"

#include "engine/Engine.h"

namespace host {
namespace {

constexpr Chips REWARD = 5'000;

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

void GameHallChallengeListManager::setTaskCompleted(int task) {
    engine::Engine::get().store().set(key(task), true);
}

Chips GameHallChallengeListManager::getTaskReward(int) const {
    return REWARD;
}

}  // namespace host
