#include "host/platform/SoundManager.h"

#include <utility>

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/session/PlayerSettings.h"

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

void SoundManager::setTune(const std::string& path) {
    tune_ = path;
}

void SoundManager::playHallMusic(const std::string& path) {
    if (tune_.empty()) setTune(path);
}

SoundManager::Wish SoundManager::playInstead(const std::string& path) {
    auto wish = std::make_shared<const std::string>(path);
    wishes_.push_back(wish);
    return wish;
}

void SoundManager::update() {
    std::erase_if(wishes_, [](const auto& wish) { return wish.expired(); });
    const Wish wish = wishes_.empty() ? nullptr : wishes_.back().lock();
    const std::string due = !musicOn() ? "" : wish ? *wish : tune_;
    if (due == std::exchange(due_, due)) return;
    if (due.empty()) {
        audio().pauseMusic();
    } else if (due == audio().music()) {
        audio().resumeMusic();
    } else {
        audio().playMusic(due);
    }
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

}  // namespace host
