#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Sounds by their logical names, the background music, and the pictures of the machine being played.
// Common sounds lie in Slots/Audio/, all others with the machine; a missing one is silence. There is one,
// `resources()`.
class SlotsResourceManager {
  public:
    std::string getAudioPathByName(const std::string& fileName, const std::string& machineName = "",
                                   bool isCommon = true) const;

    // Whether the machine has this sound itself.
    bool hasSound(const std::string& fileName) const;

    void preloadMusicEffect();
    void unloadMusicEffect(const std::string& machineName);
    void playMusicEffect(const std::string& fileName, bool isCommon = true, bool isLoop = false);
    void stopMusicEffect(const std::string& fileName, bool isCommon = true);
    void pauseMusicEffect(const std::string& fileName, bool isCommon = true);
    void resumeMusicEffect(const std::string& fileName, bool isCommon = true);

    // The machine's track (in free spins theirs), or the music of the hall.
    void playMusicBackground(bool isInGame);
    // Loops a track of the machine, unless it plays already.
    void playBgm(const std::string& fileName);
    void replayBgm();
    void stopMusicBackground();
    void setFreeSpinMusic(const std::string& fileName);

    // "Slots/<machine>/resources/<machine>.plist"
    std::string getMainPlist(const std::string& machineName) const;

  private:
    std::string musicName_;
    std::string freeSpinMusic_ = "SlotsAudio_spin";
};

}  // namespace slots
