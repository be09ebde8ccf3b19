#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Sounds by their logical names, the background music, and the pictures of the machine being played.
// Common sounds lie in Slots/Audio/, all others with the machine. An effect that the machine lacks is the
// common one of that name, or else silence. There is one, `resources()`.
class SlotsResourceManager {
  public:
    std::string getAudioPathByName(const std::string& fileName, const std::string& machineName = "",
                                   bool isCommon = true) const;

    // Whether the machine has this sound itself.
    bool hasSound(const std::string& fileName) const;

    void preloadMusicEffect();
    // Decodes the sounds that celebrate the last result while the reels still turn. One that is not decoded
    // within a quarter of a second after it is played is not heard at all.
    void preloadWinSounds();
    void unloadMusicEffect(const std::string& machineName);
    void playMusicEffect(const std::string& fileName, bool isCommon = true);
    [[nodiscard]] SoundHandle loopMusicEffect(const std::string& fileName);
    void stopMusicEffect(const std::string& fileName, bool isCommon = true);
    void pauseMusicEffect(const std::string& fileName, bool isCommon = true);
    void resumeMusicEffect(const std::string& fileName, bool isCommon = true);

    // The machine's tune from now on, and none.
    void playBgm(const std::string& fileName);
    void stopMusicBackground();
    // In its place; "" = silence.
    [[nodiscard]] SoundHandle overrideMusic(const std::string& fileName);

    // "Slots/<machine>/resources/<machine>.plist"
    std::string getMainPlist(const std::string& machineName) const;
};

}  // namespace slots
