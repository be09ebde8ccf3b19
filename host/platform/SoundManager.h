#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/audio/Audio.h"
#include "host/SharedInstance.h"

namespace host {

// Plays music and sound effects by file path, according to the player's settings.
class SoundManager : public SharedInstance<SoundManager> {
  public:
    static constexpr const char* HALL_MUSIC = "GameHall/Audios/background.mp3";

    void preloadEffect(const std::string& path);
    void unloadEffects(const std::string& folder);
    void playMusicEffect(const std::string& path, bool loop = false, bool keepId = false);
    void stopMusicEffect(const std::string& path);
    void pauseSoundEffect(const std::string& path);
    void resumeSoundEffect(const std::string& path);
    void stopAllMusicEffect();

    // Pages don't start or stop music. They set the track of the hall or machine, or override it for as long
    // as they keep a MusicOverride.
    void setMusic(const std::string& path);  // "" = none
    const std::string& music() const { return music_; }
    void playHallMusic(const std::string& path = HALL_MUSIC);  // only if no track is set
    using MusicOverride = std::shared_ptr<const std::string>;
    // Replaces the music while the returned object exists; "" = silence. The newest override applies.
    [[nodiscard]] MusicOverride overrideMusic(const std::string& path);
    // Switches to the current track. Called once per tick, so that music doesn't stop briefly when a page
    // replaces another within a tick.
    void update();
    bool isBackgroundMusicPlaying() const;
    void setBackgroundMusicVolume(double volume);  // 0 to 1
    // Lowers the music volume while the returned object exists, at most until the end of the track.
    [[nodiscard]] engine::Audio::MusicLimit duckMusic(double volume);
    void setEffectsVolume(double volume);
    double backgroundMusicVolume() const { return musicVolume_; }
    double effectsVolume() const { return effectsVolume_; }

    void vibrate() {}  // not supported

  private:
    std::string music_;
    std::vector<std::weak_ptr<const std::string>> musicOverrides_;
    std::string activeMusic_;  // in the last tick
    double musicVolume_ = 1;
    double effectsVolume_ = 1;
};

}  // namespace host
