#include "engine/audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <map>
#include <span>
#include <utility>
#include <vector>

#include "engine/audio/EffectWeight.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {

namespace {

constexpr int CHANNELS = 48;
constexpr int RATE = 44100;
constexpr std::uintmax_t LARGEST_EFFECT = 240'000;  // bytes; what is larger is music, read while it plays
constexpr double ONE_MOMENT = 0.05;                 // seconds
constexpr int EFFECT_FADE = 120;                    // milliseconds
constexpr int CELEBRATION_FADE = 700;
constexpr double TRACK_FADE = 0.3;              // seconds
constexpr double LONG_TRACK = 60;               // seconds
constexpr double BACK = 0.71, FAR_BACK = 0.35;  // 3 and 9 dB
constexpr double FALL = 0.12, RISE = 0.9;       // seconds from full to nothing and the other way

int loudness(double volume) {
    return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME));
}

bool openDevice() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    if (Mix_OpenAudio(RATE, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    Mix_AllocateChannels(CHANNELS);
    return true;
}

std::span<const std::int16_t> samplesOf(const Mix_Chunk* chunk) {
    return {reinterpret_cast<const std::int16_t*>(chunk->abuf), chunk->alen / sizeof(std::int16_t)};
}

double moved(double from, double to, double down, double up) {
    return std::clamp(to, from - down, from + up);
}

}  // namespace

struct Audio::Mixer {
    explicit Mixer(const Files& f) : files(f) {}

    const Files& files;
    bool device = false;  // without one, everything below is kept all the same, but nothing sounds
    double time = 0;
    std::map<std::string, Mix_Chunk*> effects;
    std::vector<Mix_Chunk*> leaving;  // unloaded, but still fading out
    std::map<std::string, double> lastStarts;
    struct Channel {
        bool loops = false;
        EffectWeight weight = EffectWeight::Touch;
        double start = 0;
    };
    std::array<Channel, CHANNELS> channels;

    Mix_Music* track = nullptr;  // what sounds; while it fades out, another may be wanted already
    std::string soundingPath;
    std::string trackPath;                 // what is wanted
    std::map<std::string, double> places;  // where long tracks were left, in seconds
    bool trackLoops = true;
    bool trackWaits = false;  // for the one before to fade out
    bool trackPaused = false;
    double musicVolume = 1;
    std::vector<std::weak_ptr<const double>> hushes;
    double room = 1;  // what the volume and longer effects leave to the music, moving
    double fade = 1;  // of the track that comes or goes

    void log(const char* what, const std::string& path) const {
        Log::write(LogLevel::Info, fmt::format("{:8.2f} {} {}", time, what, path));
    }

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

    bool hasJustStarted(const std::string& path) {
        const auto [last, isFirst] = lastStarts.try_emplace(path, time);
        return !isFirst && time - std::exchange(last->second, time) < ONE_MOMENT;
    }

    template <class Act>
    void onChannelsOf(const Mix_Chunk* chunk, Act act) {
        for (int channel = 0; chunk && channel < CHANNELS; ++channel) {
            if (Mix_GetChunk(channel) == chunk && Mix_Playing(channel)) act(channel);
        }
    }

    template <class Act>
    void onChannelsOf(const std::string& path, Act act) {
        const auto known = effects.find(path);
        if (known != effects.end()) onChannelsOf(known->second, act);
    }

    void freeSilentLeavers() {
        std::erase_if(leaving, [this](Mix_Chunk* chunk) {
            bool isHeard = false;
            onChannelsOf(chunk, [&](int) { isHeard = true; });
            if (!isHeard) Mix_FreeChunk(chunk);
            return !isHeard;
        });
    }

    void fadeOut(int channel) const {
        if (Mix_Paused(channel)) {
            Mix_HaltChannel(channel);  // a fade would wait for the pause to end
        } else {
            // Coins that are counted end with the sum, however loud they are.
            const Channel& played = channels[static_cast<std::size_t>(channel)];
            const bool isCelebration = !played.loops && played.weight == EffectWeight::Celebration;
            Mix_FadeOutChannel(channel, isCelebration ? CELEBRATION_FADE : EFFECT_FADE);
        }
    }

    static bool isHeard(int channel) {
        return Mix_Playing(channel) && !Mix_Paused(channel) && Mix_FadingChannel(channel) != MIX_FADING_OUT;
    }

    double musicBesideEffects() const {
        auto heaviest = EffectWeight::Touch;
        for (int channel = 0; channel < CHANNELS; ++channel) {
            if (!isHeard(channel)) continue;
            const Channel& played = channels[static_cast<std::size_t>(channel)];
            heaviest = std::max(heaviest, weightAfter(time - played.start, played.weight));
        }
        return heaviest == EffectWeight::Celebration ? FAR_BACK : heaviest == EffectWeight::Phrase ? BACK : 1;
    }

    double volume() const {
        double lowest = musicVolume;
        for (const auto& held : hushes)
            if (const auto hush = held.lock()) lowest = std::min(lowest, *hush);
        return lowest;
    }

    void endTrack() {
        if (!track) return;
        if (Mix_MusicDuration(track) > LONG_TRACK) places[soundingPath] = Mix_GetMusicPosition(track);
        Mix_FreeMusic(track);
        track = nullptr;
    }

    void startTrack() {
        endTrack();
        trackWaits = false;
        fade = 1;
        if (!device || trackPath.empty()) return;
        track = Mix_LoadMUSType_RW(SDL_RWFromFile(files.resolve(trackPath).c_str(), "rb"), MUS_NONE, 1);
        if (!track) return Log::errorOnce("unreadable music " + trackPath + ": " + Mix_GetError());
        soundingPath = trackPath;
        const auto place = places.find(trackPath);
        if (place != places.end()) fade = 0;  // in the middle of a phrase
        Mix_VolumeMusic(loudness(room * fade));
        Mix_PlayMusic(track, trackLoops ? -1 : 1);
        if (place != places.end()) Mix_SetMusicPosition(place->second);
        if (trackPaused) Mix_PauseMusic();
    }

    void moveMusic(double dt) {
        const double wanted = std::min(volume(), musicBesideEffects());
        room = moved(room, wanted, dt / FALL, dt / RISE);
        fade = moved(fade, trackWaits || trackPaused ? 0 : 1, dt / TRACK_FADE, dt / TRACK_FADE);
        Mix_VolumeMusic(loudness(room * fade));
        if (fade > 0) return;
        if (trackWaits) {
            startTrack();
        } else if (!Mix_PausedMusic()) {
            Mix_PauseMusic();
        }
    }
};

Audio::Audio(const Files& files, bool silent) : mixer_(std::make_unique<Mixer>(files)) {
    mixer_->device = !silent && openDevice();
    if (!silent && !mixer_->device)
        Log::write(LogLevel::Info, std::string("no sound device: ") + SDL_GetError());
}

Audio::~Audio() {
    if (!mixer_->device) return;
    Mix_HaltChannel(-1);
    mixer_->endTrack();
    mixer_->freeSilentLeavers();
    for (const auto& [path, chunk] : mixer_->effects) Mix_FreeChunk(chunk);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Audio::preloadBelow(const std::string& folder) {
    if (!mixer_->device) return;
    for (const std::string& path : mixer_->files.list(folder)) {
        const bool isSound = path.ends_with(".mp3") || path.ends_with(".wav");
        std::error_code ignored;
        if (isSound && std::filesystem::file_size(mixer_->files.resolve(path), ignored) < LARGEST_EFFECT)
            mixer_->effect(path);
    }
}

void Audio::unloadBelow(const std::string& folder) {
    std::erase_if(mixer_->effects, [&](const auto& known) {
        if (!known.first.starts_with(folder)) return false;
        mixer_->onChannelsOf(known.second, [this](int channel) { mixer_->fadeOut(channel); });
        mixer_->leaving.push_back(known.second);
        return true;
    });
}

void Audio::play(const std::string& path, bool loop) {
    if (mixer_->hasJustStarted(path)) return;
    mixer_->log(loop ? "sound loops" : "sound", path);
    Mix_Chunk* chunk = mixer_->effect(path);
    const int channel = chunk ? Mix_PlayChannel(-1, chunk, loop ? -1 : 0) : -1;
    if (channel >= 0)
        mixer_->channels[static_cast<std::size_t>(channel)] = {loop, weightOf(samplesOf(chunk)),
                                                               mixer_->time};
}

void Audio::stop(const std::string& path) {
    mixer_->log("sound stops", path);
    mixer_->onChannelsOf(path, [this](int channel) { mixer_->fadeOut(channel); });
}

void Audio::pause(const std::string& path) {
    mixer_->log("sound pauses", path);
    mixer_->onChannelsOf(path, Mix_Pause);
}

void Audio::resume(const std::string& path) {
    mixer_->log("sound goes on", path);
    mixer_->onChannelsOf(path, Mix_Resume);
}

void Audio::stopAll() {
    mixer_->log("all sounds stop", "");
    for (int channel = 0; mixer_->device && channel < CHANNELS; ++channel) {
        if (Mix_Playing(channel)) mixer_->fadeOut(channel);
    }
}

void Audio::setEffectsVolume(double volume) {
    if (mixer_->device) Mix_Volume(-1, loudness(std::clamp(volume, 0.0, 1.0)));
}

void Audio::playMusic(const std::string& path, bool loop) {
    mixer_->log("music", path);
    mixer_->trackPath = mixer_->files.exists(path) ? path : "";
    mixer_->hushes.clear();
    mixer_->trackLoops = loop;
    mixer_->trackPaused = false;
    mixer_->trackWaits = true;
    if (!mixer_->track || Mix_PausedMusic()) mixer_->startTrack();
}

void Audio::stopMusic() {
    if (!mixer_->trackPath.empty()) mixer_->log("music stops", mixer_->trackPath);
    mixer_->trackPath.clear();
    mixer_->hushes.clear();
    mixer_->trackPaused = false;
    mixer_->trackWaits = mixer_->track;
}

void Audio::pauseMusic() {
    mixer_->trackPaused = !mixer_->trackPath.empty();
}

void Audio::resumeMusic() {
    mixer_->trackPaused = false;
    if (mixer_->track) Mix_ResumeMusic();
}

bool Audio::musicPlaying() const {
    if (mixer_->trackPath.empty() || mixer_->trackPaused) return false;
    return !mixer_->device || mixer_->trackWaits || Mix_PlayingMusic();
}

const std::string& Audio::music() const {
    return mixer_->trackPath;
}

void Audio::setMusicVolume(double volume) {
    mixer_->musicVolume = std::clamp(volume, 0.0, 1.0);
}

Audio::Hush Audio::hushMusic(double volume) {
    std::erase_if(mixer_->hushes, [](const auto& held) { return held.expired(); });
    auto hush = std::make_shared<const double>(volume);
    mixer_->hushes.push_back(hush);
    return hush;
}

double Audio::musicVolume() const {
    return mixer_->volume();
}

void Audio::tick(double dt) {
    mixer_->time += dt;
    if (mixer_->track) mixer_->moveMusic(dt);
    mixer_->freeSilentLeavers();
}

}  // namespace engine
