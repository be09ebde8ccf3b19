#include "host/session/SessionManager.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "host/HostContext.h"
#include "host/packs/ResourceUserDefault.h"
#include "server/Protocol.h"
#include "server/hall/Calendar.h"

namespace host {

namespace {

engine::KeyValueStore& store() {
    return engine::Engine::get().store();
}

// Returns the seconds until a moment, or 0 if more than `maxSeconds` are left: then the device's clock was
// set back.
int secondsUntil(double moment, double maxSeconds) {
    constexpr double ROUNDING_SECONDS = 1;
    return static_cast<int>(
        std::ceil(server::secondsLeft(moment, HostContext::get().now(), maxSeconds + ROUNDING_SECONDS)));
}

constexpr const char* PROGRAM_VERSION = "1.0.0";
constexpr const char* LAST_VERSION_KEY = "HostProgramVersion";

}  // namespace

SessionManager::SessionManager() {
    const std::string last = store().getText(LAST_VERSION_KEY, "");
    isFirstLaunch_ = last.empty();
    isUpdated_ = !isFirstLaunch_ && last != PROGRAM_VERSION;
    store().set(LAST_VERSION_KEY, std::string(PROGRAM_VERSION));
}

PlayerInfo* SessionManager::getPlayerInfo() {
    return player_ ? &*player_ : nullptr;
}

void SessionManager::readPlayerRecord(const Json& record) {
    if (!record.is_object()) return;
    if (!player_) {
        player_.emplace();
        // Sets the hourly bonus only from the first record. Later records must not change it, because the
        // level-up page shows the old value beside the new one.
        hourlyBonus_ = engine::jsonValue(record, "hourlyBonus", Chips{0});
    }
    player_->read(record);
    if (record.contains("unlockedMachines")) readUnlockedMachines(record["unlockedMachines"]);
    setSlotsBetMultiplier(engine::jsonValue(record, "betMultiplier", betMultiplier_));
    brokeRemainCount_ = engine::jsonValue(record, "brokeRemain", brokeRemainCount_);
    videosWatched_ = engine::jsonValue(record, "videosWatched", videosWatched_);
    // Offers the daily wheel when it becomes ready. The game releases the offer after showing it.
    const bool ready = engine::jsonValue(record, "dailyWheelReady", isWheelReady_);
    const double dayEndsAt = engine::jsonValue(record, "dayEndsAt", dayEndsAt_);
    if (ready && (!isWheelReady_ || dayEndsAt != dayEndsAt_)) dailyBonus_.emplace();
    if (!ready) dailyBonus_.reset();
    isWheelReady_ = ready;
    dayEndsAt_ = dayEndsAt;
}

void SessionManager::readLevel(int level, std::int64_t experience, std::int64_t needed) {
    if (player_) player_->setLevel(level, experience, needed);
}

void SessionManager::readUnlockedMachines(const Json& list) {
    unlockedMachines_.clear();
    if (!list.is_array()) return;
    for (const Json& machine : list) {
        unlockedMachines_.push_back({std::strtoll(idText(machine, "mi").c_str(), nullptr, 10), false});
    }
}

std::shared_ptr<const Chips> SessionManager::hideChips(Chips chips) {
    std::erase_if(hiddenChips_, [](const auto& held) { return held.expired(); });
    auto held = std::make_shared<const Chips>(chips);
    hiddenChips_.push_back(held);
    return held;
}

Chips SessionManager::getVisibleChips() const {
    Chips shown = player_ ? player_->getChipsNumber() : 0;
    for (const auto& weak : hiddenChips_)
        if (const auto held = weak.lock()) shown -= *held;
    return std::max<Chips>(0, shown);  // never below 0: hidden chips may have been spent already
}

int SessionManager::getSlotsDoubleExpTimestamp() const {
    return static_cast<int>(std::ceil(std::max(0.0, doubleExperienceUntil_ - HostContext::get().uptime())));
}

void SessionManager::setSlotsDoubleExpTimestamp(double secondsLeft) {
    doubleExperienceUntil_ = HostContext::get().uptime() + secondsLeft;
}

engine::Ref<ResourcePack> SessionManager::getResourcePackByKey(const std::string& game) const {
    const std::string version = ResourceUserDefault::sharedInstance().versionOfGame(game);
    if (version.empty()) return nullptr;
    auto pack = ResourcePack::create();
    pack->setName(game);
    pack->setVersion(version);
    return pack;
}

DailyBonusModel* SessionManager::getDailyBonusModel() {
    return dailyBonus_ ? &*dailyBonus_ : nullptr;
}

int SessionManager::getHourlyBonusRemainTime() const {
    return secondsUntil(hourlyBonusAt_, hourlyBonusSeconds_);
}

void SessionManager::setHourlyBonusRemainTime(int seconds) {
    hourlyBonusSeconds_ = seconds;
    hourlyBonusAt_ = HostContext::get().now() + seconds;
}

std::string SessionManager::getGoUpParticleByZoneName(const std::string& zone) {
    return zone == server::SLOTS_ZONE ? "Common/Particle/particle_star.png" : "";
}

}  // namespace host
