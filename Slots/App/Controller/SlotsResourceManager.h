#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Plays sounds by their logical names and the background music, and finds the pictures of machines. Common
// sounds are in Slots/Audio/, all others in the machine's folder. If the machine lacks an effect, the common
// one of that name is played, if any. `resources()` returns the only instance.
class SlotsResourceManager {
  public:
    std::string getAudioPathByName(const std::string& fileName, const std::string& machineName = "",
                                   bool isCommon = true) const;

    // Whether the machine itself has this sound.
    bool hasSound(const std::string& fileName) const;

    void preloadMusicEffect();
    // Decodes the sounds that celebrate the last result while the reels still turn. The sound system skips a
    // sound that is not decoded within a quarter of a second after the call that plays it.
    void preloadWinSounds();
    void unloadMusicEffect(const std::string& machineName);
    void playMusicEffect(const std::string& fileName, bool isCommon = true);
    [[nodiscard]] SoundHandle loopMusicEffect(const std::string& fileName);
    void stopMusicEffect(const std::string& fileName, bool isCommon = true);
    void pauseMusicEffect(const std::string& fileName, bool isCommon = true);
    void resumeMusicEffect(const std::string& fileName, bool isCommon = true);

    // Sets the background music of the machine.
    void playBgm(const std::string& fileName);
    void stopMusicBackground();
    // Replaces the background music until the handle is released. "" = silence.
    [[nodiscard]] SoundHandle overrideMusic(const std::string& fileName);

    // Returns "Slots/<machine>/resources/<machine>.plist".
    std::string getMainPlist(const std::string& machineName) const;
};

}  // namespace slots
