#pragma once

#include <string>

#include "engine/audio/Audio.h"

namespace host {

// Sound by file path, as the player's settings allow. Starting a track ends a pause.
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

    void playMusicBackground(const std::string& path, bool loop = true);
    void playHallMusic();  // unless some music plays already
    void stopMusicBackground();
    void pauseMusicBackground();
    void resumeMusicBackground();
    bool isBackgroundMusicPlaying() const;
    void setBackgroundMusicVolume(double volume);  // 0 to 1, the player's wish
    // Softer for as long as somebody keeps it, at most to the end of the track.
    [[nodiscard]] engine::Audio::Hush hushMusic(double volume);
    void setEffectsVolume(double volume);
    double backgroundMusicVolume() const { return musicVolume_; }
    double effectsVolume() const { return effectsVolume_; }

    void vibrate() {}  // no motor here

    // The settings have changed.
    void applySettings();

  private:
    std::string wanted_;  // track that plays as soon as music is on
    bool loop_ = true;
    double musicVolume_ = 1;
    double effectsVolume_ = 1;
};

}  // namespace host
