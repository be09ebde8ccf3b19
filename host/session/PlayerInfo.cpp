#include "host/session/PlayerInfo.h"

#include <algorithm>
#include "engine/base/Json.h"

namespace host {

using engine::jsonValue;

void PlayerInfo::read(const Json& record) {
    if (const auto id = idText(record, "userId"); !id.empty()) userId_ = id;
    nickname_ = jsonValue(record, "nickname", nickname_);
    icon_ = jsonValue(record, "icon", icon_);
    chips_ = jsonValue(record, "chips", chips_);
    gems_ = jsonValue(record, "diamonds", gems_);
    vipLevel_ = jsonValue(record, "vipLevel", vipLevel_);
    vipExperience_ = jsonValue(record, "vipExperience", vipExperience_);
    vipExperienceNeeded_ = jsonValue(record, "vipNeed", vipExperienceNeeded_);
    hasPurchased_ = jsonValue(record, "isPayed", hasPurchased_);
    hasRated_ = jsonValue(record, "hasRated", hasRated_);
    firstPaymentUntil_ = jsonValue(record, "firstPaymentUntil", firstPaymentUntil_);
    packsReadyAt_ = jsonValue(record, "packsReadyAt", packsReadyAt_);
    rewardMultiplier_ = jsonValue(record, "presentFactor", rewardMultiplier_);
    festivalGifts_ = jsonValue(record, "festivalGifts", festivalGifts_);
    if (record.contains("quests")) readQuests(record["quests"]);
    setLevel(jsonValue(record, "level", level_), jsonValue(record, "experience", experience_),
             jsonValue(record, "experienceNeeded", experienceNeeded_));
}

void PlayerInfo::readQuests(const Json& list) {
    quests_.clear();
    for (const Json& quest : list) {
        quests_.push_back({jsonValue(quest, "name", std::string()), jsonValue(quest, "text", std::string()),
                           jsonValue(quest, "done", 0), jsonValue(quest, "goal", 1),
                           jsonValue(quest, "reward", Chips{0}), jsonValue(quest, "claimed", false)});
    }
}

double PlayerInfo::getPackReadyAt(std::size_t pack) const {
    return pack < packsReadyAt_.size() ? packsReadyAt_[pack] : 0;
}

bool PlayerInfo::hasFinishedQuest() const {
    return std::ranges::any_of(
        quests_, [](const DailyQuest& quest) { return quest.done >= quest.goal && !quest.claimed; });
}

void PlayerInfo::setLevel(int level, std::int64_t experience, std::int64_t needed) {
    level_ = level;
    experience_ = experience;
    experienceNeeded_ = needed;
    const double part =
        needed > 0 ? 100.0 * static_cast<double>(experience) / static_cast<double>(needed) : 0;
    levelPercent_ = std::clamp(part, 0.0, 100.0);
}

}  // namespace host
