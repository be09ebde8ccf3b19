#pragma once

#include <string>
#include <vector>

#include "host/Types.h"

namespace host {

struct DailyQuest {
    std::string name;  // part of the name of its picture
    std::string text;  // in English
    int done = 0;
    int goal = 1;
    Chips reward = 0;
    bool claimed = false;
};

// Record of the player from the server. The game may change the chips before the server reports them.
class PlayerInfo {
  public:
    const std::string& getUserId() const { return userId_; }
    const std::string& getNickname() const { return nickname_; }
    const std::string& getIcon() const { return icon_; }
    Chips getChipsNumber() const { return chips_; }
    void setChipsNumber(Chips chips) { chips_ = chips; }
    std::int64_t getDiamondCount() const { return gems_; }
    int getLevel() const { return level_; }
    double getLevelPercent() const { return levelPercent_; }  // 0 to 100
    // Returns the experience points needed to reach the next level.
    std::int64_t getExperienceLeft() const { return experienceNeeded_ - experience_; }
    int getVipLevel() const { return vipLevel_; }  // 1 to 5
    std::int64_t getVipExperience() const { return vipExperience_; }
    std::int64_t getVipExperienceNeeded() const { return vipExperienceNeeded_; }
    const std::vector<DailyQuest>& getDailyQuests() const { return quests_; }
    bool hasFinishedQuest() const;  // with an unclaimed reward
    int getFestivalGiftCount() const { return festivalGifts_; }
    bool getIsPaid() const { return hasPurchased_; }
    // End of the first-payment offer in seconds since 1970; 0 = not offered yet.
    double getFirstPaymentUntil() const { return firstPaymentUntil_; }
    // Returns when a pack of the store is available again, in seconds since 1970; 0 = available. Each pack
    // can be taken once a day.
    double getPackReadyAt(std::size_t pack) const;
    // Factor for the chips in the store and for most rewards.
    Chips getRewardMultiplier() const { return rewardMultiplier_; }
    bool getIsBigPay() const { return hasPurchased_; }
    double getMaxPayment() const { return 0; }
    bool getHasRated() const { return hasRated_; }  // and received the reward

    // Updates all values that the record contains and keeps the others.
    void read(const Json& record);
    void setLevel(int level, std::int64_t experience, std::int64_t needed);

  private:
    void readQuests(const Json& list);

    std::string userId_;
    std::string nickname_;
    std::string icon_;
    Chips chips_ = 0;
    std::int64_t gems_ = 0;
    int level_ = 1;
    double levelPercent_ = 0;
    std::int64_t experience_ = 0;
    std::int64_t experienceNeeded_ = 0;
    int vipLevel_ = 0;
    std::int64_t vipExperience_ = 0;
    std::int64_t vipExperienceNeeded_ = 0;
    std::vector<DailyQuest> quests_;
    int festivalGifts_ = 0;
    bool hasPurchased_ = false;
    bool hasRated_ = false;
    double firstPaymentUntil_ = 0;
    std::vector<double> packsReadyAt_;
    Chips rewardMultiplier_ = 1;
};

}  // namespace host
