#pragma once

#include <memory>
#include <string>

namespace engine {

class Files;

// Plays sound effects and one music track, by logical path. Missing files are silent. Effects fade out when
// they are stopped, music when it is paused or replaced. Long, loud effects lower the music. A long track
// resumes where it was left, as its first bars would be heard too often.
class Audio {
  public:
    // silent: makes no sound, but keeps its state and log as usual.
    Audio(const Files& files, bool silent);
    ~Audio();

    // Decodes an effect in the background, so that it can be played at once. An effect that is played earlier
    // starts when it is decoded; if that takes too long, only loops start.
    void preload(const std::string& path);
    void evictFolder(const std::string& folder);  // fades the folder's effects out and evicts them
    // Plays an effect. Calls for the same effect within a moment sound only once: five reels that stop
    // together must not be five times as loud.
    void play(const std::string& path, bool loop = false);
    void stop(const std::string& path);   // all instances
    void pause(const std::string& path);  // all instances, until resume()
    void resume(const std::string& path);
    void stopAll();
    void setEffectsVolume(double volume);  // 0 to 1

    void playMusic(const std::string& path);  // in a loop; ends a pause
    void pauseMusic();
    void resumeMusic();
    bool isMusicPlaying() const;
    const std::string& musicPath() const;  // path of the current track, "" = none
    void setMusicVolume(double volume);
    // Upper limit for the volume of the current track, valid as long as the returned handle is kept. It
    // ends with the track: the next one is not limited.
    using MusicLimit = std::shared_ptr<const double>;
    [[nodiscard]] MusicLimit limitMusicVolume(double volume);
    double musicVolume() const;  // with all limits, but not lowered for sound effects

    void tick(double dt);

  private:
    struct Mixer;
    std::unique_ptr<Mixer> mixer_;
};

}  // namespace engine
