#include "Slots/App/Controller/SlotsResourceManager.h"

#include <array>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "engine/base/Log.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr const char* COMMON_SOUNDS = "Slots/Audio/";

// Common sounds that are decoded when a machine loads.
constexpr std::array PRELOADED_SOUNDS{"SlotsAudio_BigWin.mp3",    "SlotsAudio_Nervous.mp3",
                                      "SlotsAudio_spin_stop.mp3", "SlotsAudio_highroller.mp3",
                                      "SlotsAudio_NumberUp.wav",  "SlotsAudio_GemNumberUp.wav"};
// Sounds of the machine that are decoded when it loads. No machine has all of them.
constexpr std::array PRELOADED_MACHINE_SOUNDS{"SlotsAudio_animation",
                                              "SlotsAudio_scatter",
                                              "SlotsAudio_wild",
                                              "SlotsAudio_win",
                                              "SlotsAudio_background_bonus",
                                              "SlotsAudio_bonus",
                                              "SlotsAudio_bonus_flower_bgm",
                                              "SlotsAudio_win_big",
                                              "SlotsAudio_freespinbonus",
                                              "SlotsAudio_freespin_startconditon",
                                              "SlotsAudio_freespin_startfinish",
                                              "SlotsAudio_item0_3",
                                              "SlotsAudio_item1_3",
                                              "SlotsAudio_item2_3",
                                              "SlotsAudio_queen",
                                              "SlotsAudio_queen_freespin",
                                              "SlotsAudio_NumberUp",
                                              "SlotsAudio_GemNumberUp"};

std::string currentRoom() {
    return app().stateManager ? app().stateManager->roomName() : "";
}

host::SoundManager& sound() {
    return host::SoundManager::sharedInstance();
}

// Returns the path of the common effect if isCommon is true or the machine has none, otherwise that of the
// machine's own effect.
std::string effectPath(const SlotsResourceManager& manager, const std::string& name, bool isCommon) {
    const std::string own = manager.getAudioPathByName(name, currentRoom(), isCommon);
    return isCommon || Engine::get().files().exists(own) ? own : manager.getAudioPathByName(name);
}

}  // namespace

std::string SlotsResourceManager::getAudioPathByName(const std::string& fileName,
                                                     const std::string& machineName, bool isCommon) const {
    const std::string file = fileName + ".mp3";
    return isCommon ? COMMON_SOUNDS + file : machineResource(machineName, file);
}

bool SlotsResourceManager::hasSound(const std::string& fileName) const {
    return Engine::get().files().exists(getAudioPathByName(fileName, currentRoom(), false));
}

void SlotsResourceManager::preloadMusicEffect() {
    for (const char* file : PRELOADED_SOUNDS) sound().preloadEffect(COMMON_SOUNDS + std::string(file));
    for (const char* name : PRELOADED_MACHINE_SOUNDS)
        sound().preloadEffect(getAudioPathByName(name, currentRoom(), false));
}

void SlotsResourceManager::preloadWinSounds() {
    const auto preload = [this](const char* name) { sound().preloadEffect(getAudioPathByName(name)); };
    if (state().result().isMegaWin) {
        preload("SlotsAudio_MegaWin");
    } else if (state().isGreatWin() || state().isJackpot()) {
        preload("SlotsAudio_BigWin");
    }
    if (state().hasBonusGame()) preload("SlotsAudio_BonusWin");
    if (state().freeSpins() && state().freeSpinCount() == 0) preload("SlotsAudio_FreespinWin");
}

void SlotsResourceManager::unloadMusicEffect(const std::string& machineName) {
    for (const std::string& folder : {std::string(COMMON_SOUNDS), machineResource(machineName, "")})
        sound().unloadEffects(folder);
}

void SlotsResourceManager::playMusicEffect(const std::string& fileName, bool isCommon) {
    sound().playMusicEffect(effectPath(*this, fileName, isCommon));
}

SoundHandle SlotsResourceManager::loopMusicEffect(const std::string& fileName) {
    const std::string path = effectPath(*this, fileName, false);
    sound().playMusicEffect(path, true);
    return {this, [path](const void*) { sound().stopMusicEffect(path); }};
}

void SlotsResourceManager::stopMusicEffect(const std::string& fileName, bool isCommon) {
    sound().stopMusicEffect(effectPath(*this, fileName, isCommon));
}

void SlotsResourceManager::pauseMusicEffect(const std::string& fileName, bool isCommon) {
    sound().pauseSoundEffect(effectPath(*this, fileName, isCommon));
}

void SlotsResourceManager::resumeMusicEffect(const std::string& fileName, bool isCommon) {
    sound().resumeSoundEffect(effectPath(*this, fileName, isCommon));
}

void SlotsResourceManager::playBgm(const std::string& fileName) {
    const std::string path = getAudioPathByName(fileName, currentRoom(), false);
    if (!Engine::get().files().exists(path)) Log::errorOnce("music not found: " + path);
    sound().setMusic(path);
}

void SlotsResourceManager::stopMusicBackground() {
    sound().setMusic("");
}

SoundHandle SlotsResourceManager::overrideMusic(const std::string& fileName) {
    return sound().overrideMusic(fileName.empty() ? "" : getAudioPathByName(fileName, currentRoom(), false));
}

std::string SlotsResourceManager::getMainPlist(const std::string& machineName) const {
    return machineName.empty() ? "" : machineResource(machineName, machineName + ".plist");
}

}  // namespace slots
