#include "Slots/App/Controller/SlotsResourceManager.h"

#include <array>
#include <functional>

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "host/platform/SoundManager.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr std::array COMMON_SOUNDS{"SlotsAudio_BigWin", "SlotsAudio_Nervous", "SlotsAudio_spin_stop",
                                   "SlotsAudio_highroller"};
// A machine has some of them.
constexpr std::array MACHINE_SOUNDS{"SlotsAudio_animation",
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
constexpr std::array COUNTING_SOUNDS{"SlotsAudio_NumberUp", "SlotsAudio_GemNumberUp"};

constexpr const char* HALL_TRACK = "GameHall";

std::string currentRoom() {
    return app().stateManager ? app().stateManager->roomName() : "";
}

std::string machineFile(const std::string& machine, const std::string& file) {
    return "Slots/" + machine + "/resources/" + file;
}

std::string localizedSheet() {
    return machineFile(currentRoom(), localizedPath() + "slot_text.plist");
}

host::SoundManager& sound() {
    return host::SoundManager::sharedInstance();
}

void forEachSound(const SlotsResourceManager& manager, const std::string& machine,
                  const std::function<void(const std::string&)>& f) {
    for (const char* name : COMMON_SOUNDS) f(manager.getAudioPathByName(name));
    for (const char* name : MACHINE_SOUNDS) f(manager.getAudioPathByName(name, machine, false));
    for (const char* name : COUNTING_SOUNDS) f(std::string("Slots/Audio/") + name + ".wav");
}

}  // namespace

std::string SlotsResourceManager::getAudioPathByName(const std::string& fileName,
                                                     const std::string& machineName, bool isCommon) const {
    const std::string file = fileName + ".mp3";
    return isCommon ? "Slots/Audio/" + file : machineFile(machineName, file);
}

void SlotsResourceManager::preloadMusicEffect() {
    forEachSound(*this, currentRoom(), [](const std::string& path) { sound().preloadEffect(path); });
}

void SlotsResourceManager::unloadMusicEffect(const std::string& machineName) {
    forEachSound(*this, machineName, [](const std::string& path) { sound().unloadEffect(path); });
}

void SlotsResourceManager::playMusicEffect(const std::string& fileName, bool isCommon, bool isLoop) {
    sound().playMusicEffect(getAudioPathByName(fileName, currentRoom(), isCommon), isLoop);
}

void SlotsResourceManager::stopMusicEffect(const std::string& fileName, bool isCommon) {
    sound().stopMusicEffect(getAudioPathByName(fileName, currentRoom(), isCommon));
}

void SlotsResourceManager::pauseMusicEffect(const std::string& fileName, bool isCommon) {
    sound().pauseSoundEffect(getAudioPathByName(fileName, currentRoom(), isCommon));
}

void SlotsResourceManager::resumeMusicEffect(const std::string& fileName, bool isCommon) {
    sound().resumeSoundEffect(getAudioPathByName(fileName, currentRoom(), isCommon));
}

void SlotsResourceManager::playMusicBackground(bool isInGame) {
    if (isInGame) {
        const bool isFreeSpin = app().stateManager && app().stateManager->freeSpinCount() > 0;
        playBgm(isFreeSpin ? freeSpinMusic_ : "SlotsAudio_background");
        return;
    }
    stopMusicBackground();
    musicName_ = HALL_TRACK;
    sound().playMusicBackground(edition().hallMusic());
}

void SlotsResourceManager::playBgm(const std::string& fileName) {
    const bool plays =
        sound().isBackgroundMusicPlaying() && !host::SessionManager::sharedManager().getPauseMusic();
    if (plays && musicName_ == fileName) return;
    stopMusicBackground();
    musicName_ = fileName;
    sound().playMusicBackground(getAudioPathByName(fileName, currentRoom(), false));
}

void SlotsResourceManager::replayBgm() {
    if (musicName_.empty()) {
        playMusicBackground(true);
    } else {
        playBgm(musicName_);
    }
}

void SlotsResourceManager::stopMusicBackground() {
    musicName_.clear();
    sound().stopMusicBackground();
}

void SlotsResourceManager::setFreeSpinMusic(const std::string& fileName) {
    freeSpinMusic_ = fileName;
}

std::string SlotsResourceManager::getMainPlist(const std::string& machineName) const {
    return machineName.empty() ? "" : machineFile(machineName, machineName + ".plist");
}

void SlotsResourceManager::unloadMachineImageResource(const std::string& machineName) {
    if (machineName.empty()) return;
    Pictures& pictures = Engine::get().pictures();
    pictures.dropSheet(getMainPlist(machineName));
}

void SlotsResourceManager::loadLocalizeRes() {
    if (isLocalizeFileExist()) Engine::get().pictures().addSheet(localizedSheet());
}

void SlotsResourceManager::unloadLocalizeRes() {
    if (isLocalizeFileExist()) Engine::get().pictures().removeSheet(localizedSheet());
}

bool SlotsResourceManager::isLocalizeFileExist() const {
    return !currentRoom().empty() && Engine::get().files().exists(localizedSheet());
}

}  // namespace slots
