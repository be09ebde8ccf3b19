#include "server/hall/DailyQuests.h"

#include <algorithm>
#include <cmath>

#include "server/store/Saved.h"

namespace server {

std::int64_t dayOf(double now) {
    constexpr double DAY = 86400;
    return static_cast<std::int64_t>(std::floor(now / DAY));
}

void DailyQuests::beginDay(double now) {
    const std::int64_t today = dayOf(now);
    if (today == day_) return;
    *this = {};
    day_ = today;
}

void DailyQuests::count(Quest quest, int deeds, double now) {
    beginDay(now);
    for (std::size_t i = 0; i < QUESTS.size(); ++i)
        if (QUESTS[i].counts == quest) done_[i] = std::min(QUESTS[i].goal, done_[i] + deeds);
}

Chips DailyQuests::claim(std::int64_t quest, double now) {
    beginDay(now);
    const auto i = static_cast<std::size_t>(quest);
    if (i >= QUESTS.size() || claimed_[i] || done_[i] < QUESTS[i].goal) return 0;
    claimed_[i] = true;
    return QUESTS[i].reward;
}

Json DailyQuests::describe() const {
    Json list = Json::array();
    for (std::size_t i = 0; i < QUESTS.size(); ++i) {
        list.push_back({{"name", QUESTS[i].name},
                        {"text", QUESTS[i].text},
                        {"done", done_[i]},
                        {"goal", QUESTS[i].goal},
                        {"reward", QUESTS[i].reward},
                        {"claimed", claimed_[i]}});
    }
    return list;
}

Json DailyQuests::toJson() const {
    return {{"day", day_}, {"done", done_}, {"claimed", claimed_}};
}

DailyQuests DailyQuests::fromJson(const Json& json) {
    DailyQuests quests;
    quests.day_ = savedNumber(json, "day", quests.day_, MOST_CHIPS, -1);
    quests.done_ = saved(json, "done", quests.done_);
    quests.claimed_ = saved(json, "claimed", quests.claimed_);
    for (std::size_t i = 0; i < QUESTS.size(); ++i)
        quests.done_[i] = std::clamp(quests.done_[i], 0, QUESTS[i].goal);
    return quests;
}

}  // namespace server
