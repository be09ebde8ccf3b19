#include "host/session/PlayerSettings.h"

#include "engine/Engine.h"
#include "host/platform/SoundManager.h"

namespace host {

namespace {

engine::KeyValueStore& store() {
    return engine::Engine::get().store();
}

}  // namespace

bool PlayerSettings::getMusicOn() const {
    return store().getBool("HostMusicOn", true);
}

void PlayerSettings::setMusicOn(bool on) {
    store().set("HostMusicOn", on);
}

bool PlayerSettings::getEffectsOn() const {
    return store().getBool("HostEffectsOn", true);
}

void PlayerSettings::setEffectsOn(bool on) {
    store().set("HostEffectsOn", on);
    if (!on) SoundManager::sharedInstance().stopAllMusicEffect();
}

bool PlayerSettings::getVibrateOn() const {
    return store().getBool("HostVibrateOn", true);
}

bool PlayerSettings::getIsSlotTipRemove() const {
    return store().getBool("HostSlotTipSeen", false);
}

void PlayerSettings::setIsSlotTipRemove() {
    store().set("HostSlotTipSeen", true);
}

}  // namespace host
