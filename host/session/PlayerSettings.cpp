#include "host/session/PlayerSettings.h"

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/platform/SoundManager.h"

namespace host {

namespace {

bool isOn(const std::string& key, bool atFirst) {
    return engine::Engine::get().store().getBool(key, atFirst);
}

// Worth a write at once: the program may end at any moment.
void keep(const std::string& key, bool on) {
    engine::KeyValueStore& store = engine::Engine::get().store();
    store.set(key, on);
    store.flush();
}

}  // namespace

PlayerSettings& PlayerSettings::sharedInstance() {
    return HostContext::get().settings();
}

bool PlayerSettings::getMusicOn() const {
    return isOn("HostMusicOn", true);
}

void PlayerSettings::setMusicOn(bool on) {
    if (on == getMusicOn()) return;
    keep("HostMusicOn", on);
    SoundManager::sharedInstance().applySettings();
    if (on) events().post(StartBackgroundMusicInGameMessage{});
}

bool PlayerSettings::getEffectsOn() const {
    return isOn("HostEffectsOn", true);
}

void PlayerSettings::setEffectsOn(bool on) {
    keep("HostEffectsOn", on);
    SoundManager::sharedInstance().applySettings();
}

bool PlayerSettings::getVibrateOn() const {
    return isOn("HostVibrateOn", true);
}

void PlayerSettings::setVibrateOn(bool on) {
    keep("HostVibrateOn", on);
}

bool PlayerSettings::getIsSlotTipRemove() const {
    return isOn("HostSlotTipSeen", false);
}

void PlayerSettings::setIsSlotTipRemove() {
    keep("HostSlotTipSeen", true);
}

}  // namespace host
