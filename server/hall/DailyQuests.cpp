#include "server/hall/DailyQuests.h"

#include <algorithm>

#include "server/store/SavedValues.h"

namespace server {

void DailyQuests::count(Quest quest, int amount) {
    for (std::size_t i = 0; i < QUESTS.size(); ++i)
        if (QUESTS[i].kind == quest) done_[i] = std::min(QUESTS[i].goal, done_[i] + amount);
}

Chips DailyQuests::claim(std::int64_t quest) {
    const auto i = static_cast<std::size_t>(quest);
    if (i >= QUESTS.size()) return 0;
    if (unclaimed_[i] > 0) {
        --unclaimed_[i];
        return QUESTS[i].reward;
    }
    if (claimed_[i] || done_[i] < QUESTS[i].goal) return 0;
    claimed_[i] = true;
    return QUESTS[i].reward;
}

DailyQuests DailyQuests::forNextDay() const {
    DailyQuests next;
    for (std::size_t i = 0; i < QUESTS.size(); ++i)
        next.unclaimed_[i] = unclaimed_[i] + (done_[i] >= QUESTS[i].goal && !claimed_[i]);
    return next;
}

Json DailyQuests::describe(Chips rewardMultiplier) const {
    Json list = Json::array();
    for (std::size_t i = 0; i < QUESTS.size(); ++i) {
        list.push_back({{"name", QUESTS[i].name},
                        {"text", QUESTS[i].text},
                        {"done", unclaimed_[i] > 0 ? QUESTS[i].goal : done_[i]},
                        {"goal", QUESTS[i].goal},
                        {"reward", QUESTS[i].reward * rewardMultiplier},
                        {"claimed", claimed_[i]}});
    }
    return list;
}

Json DailyQuests::toJson() const {
    Json quests = Json::object();
    for (std::size_t i = 0; i < QUESTS.size(); ++i)
        quests[QUESTS[i].name] = {{"done", done_[i]}, {"claimed", claimed_[i]}, {"waiting", unclaimed_[i]}};
    return quests;
}

DailyQuests DailyQuests::fromJson(const Json& json) {
    constexpr int MAX_UNCLAIMED = 100'000;
    DailyQuests quests;
    // Reads the format of earlier versions, which saved quests by index instead of name.
    auto done = saved(json, "done", std::vector<int>());
    auto claimed = saved(json, "claimed", std::vector<bool>());
    done.resize(QUESTS.size());
    claimed.resize(QUESTS.size());
    for (std::size_t i = 0; i < QUESTS.size(); ++i) {
        const Json& quest = savedObject(json, QUESTS[i].name);
        quests.done_[i] = savedNumber(quest, "done", done[i], QUESTS[i].goal);
        quests.claimed_[i] = saved(quest, "claimed", bool{claimed[i]});
        const bool hasOlder = saved(quest, "older", false);
        quests.unclaimed_[i] = savedNumber(quest, "waiting", int{hasOlder}, MAX_UNCLAIMED);
        // Removes progress that belongs to an unclaimed quest of an earlier day. Earlier versions allowed
        // only one of these, and some also kept its progress as that of today.
        if (hasOlder && quests.done_[i] == QUESTS[i].goal) quests.done_[i] = 0;
    }
    return quests;
}

}  // namespace server
