#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "host/SharedInstance.h"
#include "host/packs/ResourcePack.h"
#include "host/session/PlayerInfo.h"
#include "server/hall/Prices.h"

namespace host {

struct UnlockedMachine {
    std::int64_t machineId = 0;  // machine id of the server
    bool UnlockedByLevelUp = false;
};

// Offer to turn the daily wheel.
struct DailyBonusModel {};

// The player's session: their record, and the state of levels, bonuses and log-in.
class SessionManager : public SharedInstance<SessionManager> {
  public:
    SessionManager();
    static SessionManager& sharedManager() { return sharedInstance(); }

    PlayerInfo* getPlayerInfo();  // null until the first record is read
    void readPlayerRecord(const Json& record);
    void readLevel(int level, std::int64_t experience, std::int64_t needed);
    void readUnlockedMachines(const Json& list);
    const std::vector<UnlockedMachine>& unlockedMachines() const { return unlockedMachines_; }

    // Hides chips that the player owns already, but that reels or flying coins still have to deliver.
    // PlayerCounters doesn't show them while the returned object exists. What the player can afford depends
    // on all their chips.
    [[nodiscard]] std::shared_ptr<const Chips> hideChips(Chips chips);
    Chips getVisibleChips() const;

    // Level-up values. Those that a new level changes exist twice: before and after the level-up.
    Chips getLevelUpChips() const { return levelUpChips_; }
    void setLevelUpChips(Chips chips) { levelUpChips_ = chips; }
    std::int64_t getLevelUpGems() const { return levelUpGems_; }
    void setLevelUpGems(std::int64_t gems) { levelUpGems_ = gems; }
    Chips getHourlyBonus() const { return hourlyBonus_; }
    void setHourlyBonus(Chips chips) { hourlyBonus_ = chips; }
    Chips getNextHourlyBonus() const { return nextHourlyBonus_; }
    void setNextHourlyBonus(Chips chips) { nextHourlyBonus_ = chips; }
    int getSlotsBetMultiplier() const { return betMultiplier_; }  // at least 1
    void setSlotsBetMultiplier(int multiplier) { betMultiplier_ = multiplier < 1 ? 1 : multiplier; }
    int getSlotsCurBetMultiplier() const { return curBetMultiplier_; }
    void setSlotsCurBetMultiplier(int multiplier) { curBetMultiplier_ = multiplier; }

    // Returns the seconds for which experience still counts double.
    int getSlotsDoubleExpTimestamp() const;
    void setSlotsDoubleExpTimestamp(double secondsLeft);

    int getBrokeRemainCount() const { return brokeRemainCount_; }
    void setBrokeRemainCount(int count) { brokeRemainCount_ = count; }
    // Returns how many videos of this kind still bring a reward today.
    int getVideosLeft(server::Video kind) const { return server::videosLeft(kind, videosWatched_); }
    Chips getRewardMultiplier() const { return player_ ? player_->getRewardMultiplier() : 1; }
    int getLuckySpinCount() const { return isWheelReady_ ? 1 : 0; }  // turns left on the daily wheel

    const std::string& getSlotsGameRoomName() const { return roomName_; }
    void setSlotsGameRoomName(const std::string& name) { roomName_ = name; }

    // Returns the download pack of another game, or null if there is no such game.
    engine::Ref<ResourcePack> getResourcePackByKey(const std::string& game) const;
    // Returns the picture of rising particles for a game, by its server zone; "" = none.
    static std::string getGoUpParticleByZoneName(const std::string& zone);

    // ---- log-in and daily wheel ----
    // Returns 0 until the configuration is loaded.
    int getConfigTimestamp() const { return configTimestamp_; }
    void setConfigTimestamp(int time) { configTimestamp_ = time; }
    bool getServerConfigLoaded() const { return serverConfigLoaded_; }
    void setServerConfigLoaded() { serverConfigLoaded_ = true; }
    // Whether this is the first run on this device, before setFirstLaunch(false).
    bool getFirstLaunch() const { return isFirstLaunch_; }
    void setFirstLaunch(bool first) { isFirstLaunch_ = first; }
    // Whether the program was updated since its last run.
    bool getFirstLaunchForUpdate() const { return isUpdated_; }
    DailyBonusModel* getDailyBonusModel();  // null = don't open the daily wheel unasked
    void releaseDailyBonusModel() { dailyBonus_.reset(); }
    int getHourlyBonusRemainTime() const;
    void setHourlyBonusRemainTime(int seconds);

  private:
    std::optional<PlayerInfo> player_;
    std::optional<DailyBonusModel> dailyBonus_;
    std::vector<UnlockedMachine> unlockedMachines_;
    std::vector<std::weak_ptr<const Chips>> hiddenChips_;
    std::vector<server::Video> videosWatched_;  // today
    std::string roomName_;
    Chips levelUpChips_ = 0;
    std::int64_t levelUpGems_ = 0;
    Chips hourlyBonus_ = 0;
    Chips nextHourlyBonus_ = 0;
    int betMultiplier_ = 1;
    int curBetMultiplier_ = 1;
    int brokeRemainCount_ = 3;
    int configTimestamp_ = 0;
    double doubleExperienceUntil_ = 0;
    double hourlyBonusAt_ = 0;
    double hourlyBonusSeconds_ = 0;  // seconds left when the server last reported them
    bool isWheelReady_ = false;
    double dayEndsAt_ = 0;
    bool serverConfigLoaded_ = false;
    bool isFirstLaunch_ = false;
    bool isUpdated_ = false;
};

}  // namespace host
