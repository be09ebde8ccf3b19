#include "host/session/SessionManager.h"

#include <cmath>
#include <cstdlib>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/platform/SoundManager.h"

namespace host {

namespace {

engine::KeyValueStore& store() {
    return engine::Engine::get().store();
}

// Settings are worth a write at once: the program may end at any moment.
template <class T>
void keep(const char* key, T value) {
    store().set(key, value);
    store().flush();
}

int secondsUntil(double moment) {
    return std::max(0, static_cast<int>(std::ceil(moment - HostContext::get().now())));
}

}  // namespace

SessionManager& SessionManager::sharedManager() {
    return HostContext::get().session();
}

PlayerInfo* SessionManager::getPlayerInfo() {
    return player_ ? &*player_ : nullptr;
}

void SessionManager::readPlayerRecord(const Json& record) {
    if (!record.is_object()) return;
    if (!player_) {
        player_.emplace();
        curLevel_ = engine::jsonValue(record, "level", 1);
        // Later values wait until the player has been told of them.
        hourlyBonus_ = engine::jsonValue(record, "hourlyBonus", Chips{0});
    }
    player_->read(record);
    if (record.contains("unlockedMachines")) readUnlockedMachines(record["unlockedMachines"]);
    setSlotsBetMultiplier(engine::jsonValue(record, "betMultiplier", betMultiplier_));
    brokeRemainCount_ = engine::jsonValue(record, "brokeRemain", brokeRemainCount_);
    // Offered once, when it becomes ready: the game releases the offer that it has shown.
    const bool ready = engine::jsonValue(record, "dailyWheelReady", false);
    if (ready && !wheelReady_) dailyBonus_.emplace();
    if (!ready) dailyBonus_.reset();
    wheelReady_ = ready;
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

int SessionManager::getSlotsCurBetMultiplier() const {
    return static_cast<int>(store().getInt("HostAnnouncedBetMultiplier", 1));
}

void SessionManager::setSlotsCurBetMultiplier(int multiplier) {
    keep("HostAnnouncedBetMultiplier", multiplier);
}

int SessionManager::getSlotsDoubleExpTimestamp() const {
    return secondsUntil(doubleExperienceUntil_);
}

void SessionManager::setSlotsDoubleExpTimestamp(double secondsLeft) {
    doubleExperienceUntil_ = HostContext::get().now() + secondsLeft;
}

bool SessionManager::getMusicOn() const {
    return store().getBool("HostMusicOn", true);
}

void SessionManager::setMusicOn(bool on) {
    if (on == getMusicOn()) return;
    keep("HostMusicOn", on);
    SoundManager::sharedInstance().applySettings();
    if (on) events().post(StartBackgroundMusicInGameMessage{});
}

bool SessionManager::getEffectsOn() const {
    return store().getBool("HostEffectsOn", true);
}

void SessionManager::setEffectsOn(bool on) {
    keep("HostEffectsOn", on);
    SoundManager::sharedInstance().applySettings();
}

bool SessionManager::getVibrateOn() const {
    return store().getBool("HostVibrateOn", true);
}

void SessionManager::setVibrateOn(bool on) {
    keep("HostVibrateOn", on);
}

bool SessionManager::getIsSlotTipRemove() const {
    return store().getBool("HostSlotTipSeen", false);
}

void SessionManager::setIsSlotTipRemove(bool removed) {
    keep("HostSlotTipSeen", removed);
}

bool SessionManager::getFirstLaunch() const {
    return store().getBool("HostFirstLaunch", true);
}

void SessionManager::setFirstLaunch(bool first) {
    keep("HostFirstLaunch", first);
}

void SessionManager::flush() {
    store().flush();
}

DailyBonusModel* SessionManager::getDailyBonusModel() {
    return dailyBonus_ ? &*dailyBonus_ : nullptr;
}

int SessionManager::getHoulyBonusRemainTime() const {
    return secondsUntil(hourlyBonusAt_);
}

void SessionManager::setHoulyBonusRemainTime(int seconds) {
    hourlyBonusAt_ = HostContext::get().now() + seconds;
}

}  // namespace host
