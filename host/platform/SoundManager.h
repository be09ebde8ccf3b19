#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/audio/Audio.h"

namespace host {

// Sound by file path, as the player's settings allow.
class SoundManager {
  public:
    static constexpr const char* HALL_MUSIC = "GameHall/Audios/background.mp3";

    static SoundManager& sharedInstance();

    void preloadEffect(const std::string& path);
    void unloadEffects(const std::string& folder);
    void playMusicEffect(const std::string& path, bool loop = false, bool keepId = false);
    void stopMusicEffect(const std::string& path);
    void pauseSoundEffect(const std::string& path);
    void resumeSoundEffect(const std::string& path);
    void stopAllMusicEffect();

    // Music is not switched on and off: who has a tune says so, and whoever wants something else to be heard
    // for a while keeps the wish for as long.
    void setMusic(const std::string& path);  // until the next one; "" = none
    const std::string& music() const { return music_; }
    void playHallMusic(const std::string& path = HALL_MUSIC);  // where there is no tune yet
    using MusicOverride = std::shared_ptr<const std::string>;
    [[nodiscard]] MusicOverride overrideMusic(
        const std::string& path);  // "" = silence; the newest wish counts
    // Turns to what is due, once a frame: nothing sounds between two pages that follow each other in one.
    void update();
    bool isBackgroundMusicPlaying() const;
    void setBackgroundMusicVolume(double volume);  // 0 to 1, the player's wish
    // Softer for as long as somebody keeps it, at most to the end of the track.
    [[nodiscard]] engine::Audio::MusicLimit duckMusic(double volume);
    void setEffectsVolume(double volume);
    double backgroundMusicVolume() const { return musicVolume_; }
    double effectsVolume() const { return effectsVolume_; }

    void vibrate() {}  // no motor here

  private:
    std::string music_;
    std::vector<std::weak_ptr<const std::string>> musicOverrides_;
    std::string activeMusic_;  // in the last frame
    double musicVolume_ = 1;
    double effectsVolume_ = 1;
};

}  // namespace host
