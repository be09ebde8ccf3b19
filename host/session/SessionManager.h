#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "host/packs/ResourcePack.h"
#include "host/session/PlayerInfo.h"
#include "server/hall/Prices.h"

namespace host {

struct UnlockedMachine {
    std::int64_t machineId = 0;  // the server's id
    bool UnlockedByLevelUp = false;
};

// The daily wheel waits for the player.
struct DailyBonusModel {};

// The player's session: the record, and what the server said about levels and bonuses.
class SessionManager {
  public:
    SessionManager();
    static SessionManager& sharedManager();

    PlayerInfo* getPlayerInfo();  // null while nobody is signed in
    void readPlayerRecord(const Json& record);
    void readLevel(int level, std::int64_t experience, std::int64_t needed);
    void readUnlockedMachines(const Json& list);
    const std::vector<UnlockedMachine>& unlockedMachines() const { return unlockedMachines_; }

    // Chips that are the player's already, but that reels or coins have yet to bring: as long as somebody
    // keeps this, no page shows them. Whether he can pay something is another question, which goes by all he
    // has.
    [[nodiscard]] std::shared_ptr<const Chips> hideChips(Chips chips);
    Chips getVisibleChips() const;

    // Level-up values. What the new level changes is told as it was and as it is from now on.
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

    // Double experience: both speak of seconds left from now.
    int getSlotsDoubleExpTimestamp() const;
    void setSlotsDoubleExpTimestamp(double secondsLeft);

    int getBrokeRemainCount() const { return brokeRemainCount_; }
    void setBrokeRemainCount(int count) { brokeRemainCount_ = count; }
    // Videos that still bring a reward today.
    int getVideosLeft(server::Video kind) const { return server::videosLeft(kind, videosWatched_); }
    // Each present counts so many times.
    Chips getRewardMultiplier() const { return player_ ? player_->getRewardMultiplier() : 1; }
    int getLuckySpinCount() const { return isWheelReady_ ? 1 : 0; }  // turns of the daily wheel

    const std::string& getSlotsGameRoomName() const { return roomName_; }
    void setSlotsGameRoomName(const std::string& name) { roomName_ = name; }

    // What has to be fetched for another game; nothing when there is no such game.
    engine::Ref<ResourcePack> getResourcePackByKey(const std::string& game) const;
    // What rises behind the pages of a zone; "" = nothing.
    static std::string getGoUpParticleByZoneName(const std::string& zone);

    // Log-in and daily wheel
    // 0 = the configuration is still to be loaded.
    int getConfigTimestamp() const { return configTimestamp_; }
    void setConfigTimestamp(int time) { configTimestamp_ = time; }
    bool getServerConfigLoaded() const { return serverConfigLoaded_; }
    void setServerConfigLoaded() { serverConfigLoaded_ = true; }
    // No program has run here before; until the player has been signed in.
    bool getFirstLaunch() const { return isFirstLaunch_; }
    void setFirstLaunch(bool first) { isFirstLaunch_ = first; }
    // This program is newer than the one that ran here last.
    bool getFirstLaunchForUpdate() const { return isUpdated_; }
    DailyBonusModel* getDailyBonusModel();  // null = none to be shown unasked
    void releaseDailyBonusModel() { dailyBonus_.reset(); }
    int getHoulyBonusRemainTime() const;
    void setHoulyBonusRemainTime(int seconds);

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
    double hourlyBonusSeconds_ = 0;  // until then, when the server told it
    bool isWheelReady_ = false;
    double dayEndsAt_ = 0;
    bool serverConfigLoaded_ = false;
    bool isFirstLaunch_ = false;
    bool isUpdated_ = false;
};

}  // namespace host
