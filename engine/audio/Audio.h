#pragma once

#include <memory>
#include <string>

namespace engine {

class Files;

// Effects and one music track, by logical path. A missing file is silence. Nothing ends with a cut: what
// stops, pauses or gives way to another track fades, and music steps back while a longer effect
// sounds. A long track goes on where it was left: its first bars would be heard too often.
class Audio {
  public:
    Audio(const Files& files,
          bool silent);  // silent: nothing is heard, but everything is answered and logged
    ~Audio();

    // Reads an effect beside the game, so that it is there when it is played. One that was not comes as soon
    // as it has been read, if that is soon enough.
    void preload(const std::string& path);
    void unloadFolder(const std::string& folder);  // the effects of a folder
    // The same effect twice at one moment sounds once: five reels that stop together are not five times as
    // loud.
    void play(const std::string& path, bool loop = false);
    void stop(const std::string& path);   // every running instance
    void pause(const std::string& path);  // the same, until it is resumed
    void resume(const std::string& path);
    void stopAll();
    void setEffectsVolume(double volume);  // 0 to 1

    void playMusic(const std::string& path);  // again and again; ends a pause
    void pauseMusic();
    void resumeMusic();
    bool isMusicPlaying() const;
    const std::string& musicPath() const;  // path of the current track, "" when none
    void setMusicVolume(double volume);
    // Whoever wants to be heard beside the track keeps this: meanwhile it is no louder than that. It ends
    // with the track; the next one is not concerned.
    using MusicLimit = std::shared_ptr<const double>;
    [[nodiscard]] MusicLimit limitMusicVolume(double volume);
    double musicVolume() const;  // that it has now, whatever effects do

    void tick(double dt);

  private:
    struct Mixer;
    std::unique_ptr<Mixer> mixer_;
};

}  // namespace engine
