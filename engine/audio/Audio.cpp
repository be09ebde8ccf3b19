#include "engine/audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {

namespace {

constexpr int CHANNELS = 48;
constexpr std::size_t REMEMBERED = 10000;  // a soak run plays for hours

int loudness(double volume) {
    return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME));
}

bool openDevice() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    Mix_AllocateChannels(CHANNELS);
    return true;
}

}  // namespace

struct Audio::Mixer {
    explicit Mixer(const Files& f) : files(f) {}

    const Files& files;
    bool device = false;  // without one, everything below is kept all the same, but nothing sounds
    std::map<std::string, Mix_Chunk*> effects;
    Mix_Music* track = nullptr;
    std::string trackPath;
    bool trackPaused = false;
    double effectsVolume = 1, musicVolume = 1;
    std::vector<std::string> played;

    // The names say .mp3 and .wav, the contents may be anything: both loaders look at the first bytes.
    Mix_Chunk* effect(const std::string& path) {
        if (!device) return nullptr;
        if (const auto known = effects.find(path); known != effects.end()) return known->second;
        const std::string file = files.resolve(path);
        if (file.empty()) return nullptr;
        Mix_Chunk* chunk = Mix_LoadWAV_RW(SDL_RWFromFile(file.c_str(), "rb"), 1);
        if (!chunk) Log::errorOnce("unreadable sound " + path + ": " + Mix_GetError());
        return effects[path] = chunk;
    }

    template <class Act>
    void onChannelsOf(const std::string& path, Act act) {
        const auto known = effects.find(path);
        if (known == effects.end() || !known->second) return;
        for (int channel = 0; channel < CHANNELS; ++channel) {
            if (Mix_GetChunk(channel) == known->second && Mix_Playing(channel)) act(channel);
        }
    }

    void endTrack() {
        if (track) Mix_FreeMusic(track);
        track = nullptr;
        trackPath.clear();
        trackPaused = false;
    }
};

Audio::Audio(const Files& files, bool silent) : mixer_(std::make_unique<Mixer>(files)) {
    mixer_->device = !silent && openDevice();
    if (!silent && !mixer_->device)
        Log::write(LogLevel::Info, std::string("no sound device: ") + SDL_GetError());
}

Audio::~Audio() {
    if (!mixer_->device) return;
    stopAll();
    mixer_->endTrack();
    for (const auto& [path, chunk] : mixer_->effects) Mix_FreeChunk(chunk);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Audio::preload(const std::string& path) {
    mixer_->effect(path);
}

void Audio::unload(const std::string& path) {
    stop(path);
    const auto known = mixer_->effects.find(path);
    if (known == mixer_->effects.end()) return;
    Mix_FreeChunk(known->second);
    mixer_->effects.erase(known);
}

void Audio::play(const std::string& path, bool loop) {
    auto& played = mixer_->played;
    if (played.size() == REMEMBERED) played.erase(played.begin(), played.begin() + REMEMBERED / 2);
    played.push_back(path);
    if (Mix_Chunk* chunk = mixer_->effect(path)) Mix_PlayChannel(-1, chunk, loop ? -1 : 0);
}

void Audio::stop(const std::string& path) {
    mixer_->onChannelsOf(path, [](int channel) { Mix_HaltChannel(channel); });
}

void Audio::pause(const std::string& path) {
    mixer_->onChannelsOf(path, [](int channel) { Mix_Pause(channel); });
}

void Audio::resume(const std::string& path) {
    mixer_->onChannelsOf(path, [](int channel) { Mix_Resume(channel); });
}

void Audio::stopAll() {
    if (mixer_->device) Mix_HaltChannel(-1);
}

void Audio::setEffectsVolume(double volume) {
    mixer_->effectsVolume = std::clamp(volume, 0.0, 1.0);
    if (mixer_->device) Mix_Volume(-1, loudness(mixer_->effectsVolume));
}

void Audio::playMusic(const std::string& path, bool loop) {
    mixer_->endTrack();
    const std::string file = mixer_->files.resolve(path);
    if (file.empty()) return;
    mixer_->trackPath = path;
    if (!mixer_->device) return;
    mixer_->track = Mix_LoadMUSType_RW(SDL_RWFromFile(file.c_str(), "rb"), MUS_NONE, 1);
    if (!mixer_->track) return Log::errorOnce("unreadable music " + path + ": " + Mix_GetError());
    Mix_PlayMusic(mixer_->track, loop ? -1 : 1);
    Mix_VolumeMusic(loudness(mixer_->musicVolume));
}

void Audio::stopMusic() {
    mixer_->endTrack();
}

void Audio::pauseMusic() {
    mixer_->trackPaused = !mixer_->trackPath.empty();
    if (mixer_->track) Mix_PauseMusic();
}

void Audio::resumeMusic() {
    mixer_->trackPaused = false;
    if (mixer_->track) Mix_ResumeMusic();
}

bool Audio::musicPlaying() const {
    if (mixer_->trackPath.empty() || mixer_->trackPaused) return false;
    return !mixer_->device || Mix_PlayingMusic();
}

const std::string& Audio::music() const {
    return mixer_->trackPath;
}

void Audio::setMusicVolume(double volume) {
    mixer_->musicVolume = std::clamp(volume, 0.0, 1.0);
    if (mixer_->device) Mix_VolumeMusic(loudness(mixer_->musicVolume));
}

const std::vector<std::string>& Audio::played() const {
    return mixer_->played;
}

}  // namespace engine
