#include "host/platform/SoundManager.h"

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/session/PlayerSettings.h"
#include "host/session/SessionManager.h"

namespace host {

namespace {

engine::Audio& audio() {
    return engine::Engine::get().audio();
}

bool musicOn() {
    return HostContext::get().settings().getMusicOn();
}

}  // namespace

SoundManager& SoundManager::sharedInstance() {
    return HostContext::get().sound();
}

void SoundManager::preloadEffect(const std::string& path) {
    audio().preload(path);
}

void SoundManager::unloadEffects(const std::string& folder) {
    audio().unloadBelow(folder);
}

void SoundManager::playMusicEffect(const std::string& path, bool loop, bool) {
    if (HostContext::get().settings().getEffectsOn()) audio().play(path, loop);
}

void SoundManager::stopMusicEffect(const std::string& path) {
    audio().stop(path);
}

void SoundManager::pauseSoundEffect(const std::string& path) {
    audio().pause(path);
}

void SoundManager::resumeSoundEffect(const std::string& path) {
    audio().resume(path);
}

void SoundManager::stopAllMusicEffect() {
    audio().stopAll();
}

void SoundManager::playMusicBackground(const std::string& path, bool loop) {
    wanted_ = path;
    loop_ = loop;
    HostContext::get().session().setPauseMusic(false);
    if (musicOn()) audio().playMusic(path, loop);
}

void SoundManager::playHallMusic() {
    if (!isBackgroundMusicPlaying()) playMusicBackground(HALL_MUSIC);
}

void SoundManager::stopMusicBackground() {
    wanted_.clear();
    audio().stopMusic();
}

void SoundManager::pauseMusicBackground() {
    HostContext::get().session().setPauseMusic(true);
    audio().pauseMusic();
}

void SoundManager::resumeMusicBackground() {
    HostContext::get().session().setPauseMusic(false);
    if (musicOn()) audio().resumeMusic();
}

bool SoundManager::isBackgroundMusicPlaying() const {
    return audio().musicPlaying();
}

void SoundManager::setBackgroundMusicVolume(double volume) {
    musicVolume_ = volume;
    audio().setMusicVolume(volume);
}

engine::Audio::Hush SoundManager::hushMusic(double volume) {
    return audio().hushMusic(volume);
}

void SoundManager::setEffectsVolume(double volume) {
    effectsVolume_ = volume;
    audio().setEffectsVolume(volume);
}

void SoundManager::applySettings() {
    if (!HostContext::get().settings().getEffectsOn()) audio().stopAll();
    if (!musicOn()) {
        audio().stopMusic();
    } else if (!wanted_.empty() && !audio().musicPlaying()) {
        audio().playMusic(wanted_, loop_);
    }
}

}  // namespace host
