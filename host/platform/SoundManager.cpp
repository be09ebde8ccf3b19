#include "host/platform/SoundManager.h"

#include <utility>

#include "engine/Engine.h"
#include "host/session/PlayerSettings.h"

namespace host {

namespace {

engine::Audio& audio() {
    return engine::Engine::get().audio();
}

bool musicOn() {
    return PlayerSettings::sharedInstance().getMusicOn();
}

}  // namespace

void SoundManager::preloadEffect(const std::string& path) {
    audio().preload(path);
}

void SoundManager::unloadEffects(const std::string& folder) {
    audio().evictFolder(folder);
}

void SoundManager::playMusicEffect(const std::string& path, bool loop, bool) {
    if (PlayerSettings::sharedInstance().getEffectsOn()) audio().play(path, loop);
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

void SoundManager::setMusic(const std::string& path) {
    music_ = path;
}

void SoundManager::playHallMusic(const std::string& path) {
    if (music_.empty()) setMusic(path);
}

SoundManager::MusicOverride SoundManager::overrideMusic(const std::string& path) {
    auto musicOverride = std::make_shared<const std::string>(path);
    musicOverrides_.push_back(musicOverride);
    return musicOverride;
}

void SoundManager::update() {
    std::erase_if(musicOverrides_, [](const auto& musicOverride) { return musicOverride.expired(); });
    const MusicOverride musicOverride = musicOverrides_.empty() ? nullptr : musicOverrides_.back().lock();
    const std::string track = !musicOn() ? "" : musicOverride ? *musicOverride : music_;
    if (track == std::exchange(activeMusic_, track)) return;
    if (track.empty()) {
        audio().pauseMusic();
    } else if (track == audio().musicPath()) {
        audio().resumeMusic();
    } else {
        audio().playMusic(track);
    }
}

bool SoundManager::isBackgroundMusicPlaying() const {
    return audio().isMusicPlaying();
}

void SoundManager::setBackgroundMusicVolume(double volume) {
    musicVolume_ = volume;
    audio().setMusicVolume(volume);
}

engine::Audio::MusicLimit SoundManager::duckMusic(double volume) {
    return audio().limitMusicVolume(volume);
}

void SoundManager::setEffectsVolume(double volume) {
    effectsVolume_ = volume;
    audio().setEffectsVolume(volume);
}

}  // namespace host
