#include "server/hall/DailyQuests.h"

#include <algorithm>
#include <cmath>

#include "server/store/Saved.h"

namespace server {

namespace {

struct Offer {
    int goal;
    Chips reward;
};

constexpr std::array<Offer, QUESTS> OFFERS{{{50, 5000}, {15, 5000}, {1, 10000}}};

}  // namespace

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
    const auto i = static_cast<std::size_t>(quest);
    done_[i] = std::min(OFFERS[i].goal, done_[i] + deeds);
}

Chips DailyQuests::claim(int quest, double now) {
    beginDay(now);
    if (quest < 0 || quest >= QUESTS) return 0;
    const auto i = static_cast<std::size_t>(quest);
    if (claimed_[i] || done_[i] < OFFERS[i].goal) return 0;
    claimed_[i] = true;
    return OFFERS[i].reward;
}

Json DailyQuests::describe() const {
    Json list = Json::array();
    for (std::size_t i = 0; i < QUESTS; ++i) {
        list.push_back({{"done", done_[i]},
                        {"goal", OFFERS[i].goal},
                        {"reward", OFFERS[i].reward},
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
    for (std::size_t i = 0; i < QUESTS; ++i) quests.done_[i] = std::clamp(quests.done_[i], 0, OFFERS[i].goal);
    return quests;
}

}  // namespace server
