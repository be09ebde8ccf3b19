#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Files;

// Effects and one music track, by logical path. A missing file is silence.
class Audio {
  public:
    Audio(const Files& files, bool silent);  // silent: nothing is heard, but requests are recorded
    ~Audio();

    void preload(const std::string& path);
    void unload(const std::string& path);
    void play(const std::string& path, bool loop = false);
    void stop(const std::string& path);  // every running instance
    void pause(const std::string& path);
    void resume(const std::string& path);
    void stopAll();
    void setEffectsVolume(double volume);  // 0 to 1

    void playMusic(const std::string& path, bool loop = true);  // ends a pause
    void stopMusic();
    void pauseMusic();
    void resumeMusic();
    bool musicPlaying() const;
    const std::string& music() const;  // path of the current track, "" when none
    void setMusicVolume(double volume);

    const std::vector<std::string>& played() const;  // effects asked for since the start, newest last

  private:
    struct Mixer;
    std::unique_ptr<Mixer> mixer_;
};

}  // namespace engine
