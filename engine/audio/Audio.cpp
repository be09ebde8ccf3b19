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

#include "engine/audio/EffectCache.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {

namespace {

constexpr int CHANNELS = 48;
constexpr int SAMPLE_RATE = 44100;
constexpr double MIN_REPEAT_SECONDS = 0.05;
// One-shot effects that are decoded later than this are not played, as players would not know what they
// belong to.
constexpr double MAX_START_DELAY_SECONDS = 0.25;
constexpr int EFFECT_FADE_MILLISECONDS = 120;
constexpr int CELEBRATION_FADE_MILLISECONDS = 700;
constexpr double TRACK_FADE_SECONDS = 0.3;
constexpr double MIN_RESUMED_TRACK_SECONDS = 60;
constexpr double LIGHT_DUCKING_GAIN = 0.71, STRONG_DUCKING_GAIN = 0.35;  // -3 and -9 dB
// Time in which the gain of the music can fall or rise by 1.
constexpr double DUCKING_ATTACK_SECONDS = 0.12, DUCKING_RELEASE_SECONDS = 0.9;

int toMixerVolume(double volume) {
    return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME));
}

using Track = std::shared_ptr<Mix_Music>;

// Reads a whole music file into memory. SDL_mixer decodes it while it plays and locks the mixer meanwhile, so
// reading from the disk would block the game.
Track readTrack(const std::string& file) {
    std::size_t size = 0;
    const std::shared_ptr<void> bytes(SDL_LoadFile(file.c_str(), &size), SDL_free);
    SDL_RWops* source = SDL_RWFromConstMem(bytes.get(), static_cast<int>(size));
    return {Mix_LoadMUSType_RW(source, MUS_NONE, 1), [bytes](Mix_Music* track) { Mix_FreeMusic(track); }};
}

bool openDevice() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    if (Mix_OpenAudio(SAMPLE_RATE, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    Mix_AllocateChannels(CHANNELS);
    return true;
}

double approach(double from, double to, double down, double up) {
    return std::clamp(to, from - down, from + up);
}

}  // namespace

struct Audio::Mixer {
    explicit Mixer(const Files& f) : files(f) {}

    const Files& files;
    // Null in silent runs and without an audio device.
    std::unique_ptr<EffectCache> effects;
    double time = 0;
    std::map<std::string, double> lastStarts;
    // An effect that was played before it was decoded.
    struct PendingSound {
        std::string path;
        bool loops = false;
        bool isPaused = false;
        double requestedAt = 0;
    };
    std::vector<PendingSound> pendingSounds;
    struct Channel {
        bool loops = false;
        Ducking ducking = Ducking::None;
        double startedAt = 0;
    };
    std::array<Channel, CHANNELS> channels;
    int effectsVolume = MIX_MAX_VOLUME;

    Track track;  // current track; while it fades out, requestedPath may already name another
    std::future<Track> nextTrack;
    std::string playingPath;
    std::string requestedPath;                     // track that is to play
    std::map<std::string, double> trackPositions;  // where long tracks were left, in seconds
    bool isTrackQueued = false;                    // waits until the previous track has faded out
    bool isTrackPaused = false;
    WorkerThread trackReader;  // separate, so that effects don't delay music
    double musicVolume = 1;
    std::vector<std::weak_ptr<const double>> musicLimits;
    double musicGain = 1;  // gain by volume, limits and ducking, changes gradually
    double trackGain = 1;  // gain of the track while it fades in or out

    void log(const char* what, const std::string& path) const {
        Log::write(LogLevel::Info, fmt::format("{:8.2f} {} {}", time, what, path));
    }

    void start(const Effect& effect, bool loops) {
        const int channel = Mix_PlayChannel(-1, effect.chunk.get(), loops ? -1 : 0);
        if (channel < 0) return;
        // Resets the volume, as the last effect on this channel may have ended during a fade.
        Mix_Volume(channel, effectsVolume);
        channels[static_cast<std::size_t>(channel)] = {loops, effect.ducking, time};
    }

    void startPending() {
        std::erase_if(pendingSounds, [this](const PendingSound& each) {
            const Effect* effect = effects->find(each.path);
            if (!effect) return !effects->isLoading(each.path);
            if (each.isPaused) return false;
            if (each.loops || time - each.requestedAt < MAX_START_DELAY_SECONDS) start(*effect, each.loops);
            return true;
        });
    }

    // Records the start of an effect. Returns whether enough time has passed since its last one.
    bool recordStart(const std::string& path) {
        const auto [last, isFirst] = lastStarts.try_emplace(path, time);
        return isFirst || time - std::exchange(last->second, time) >= MIN_REPEAT_SECONDS;
    }

    template <class Act>
    void forEachChannelOf(const Mix_Chunk* chunk, Act act) {
        for (int channel = 0; chunk && channel < CHANNELS; ++channel) {
            if (Mix_GetChunk(channel) == chunk && Mix_Playing(channel)) act(channel);
        }
    }

    template <class Act>
    void forEachChannelOf(const std::string& path, Act act) {
        if (const Effect* effect = effects ? effects->find(path) : nullptr)
            forEachChannelOf(effect->chunk.get(), act);
    }

    void setPendingPaused(const std::string& path, bool isPaused) {
        for (PendingSound& each : pendingSounds) {
            if (each.path == path) each.isPaused = isPaused;
        }
    }

    void fadeOut(int channel) const {
        if (Mix_Paused(channel)) {
            Mix_HaltChannel(channel);  // at once, as a fade would only start after the pause
        } else {
            // Fades celebrations out slowly. Looped effects, like counted coins, end quickly with the count,
            // however loud they are.
            const Channel& played = channels[static_cast<std::size_t>(channel)];
            const bool isCelebration = !played.loops && played.ducking == Ducking::Strong;
            Mix_FadeOutChannel(channel,
                               isCelebration ? CELEBRATION_FADE_MILLISECONDS : EFFECT_FADE_MILLISECONDS);
        }
    }

    static bool isAudible(int channel) {
        return Mix_Playing(channel) && !Mix_Paused(channel) && Mix_FadingChannel(channel) != MIX_FADING_OUT;
    }

    double duckedVolume() const {
        auto strongest = Ducking::None;
        for (int channel = 0; channel < CHANNELS; ++channel) {
            if (!isAudible(channel)) continue;
            const Channel& played = channels[static_cast<std::size_t>(channel)];
            strongest = std::max(strongest, duckingAfter(time - played.startedAt, played.ducking));
        }
        return strongest == Ducking::Strong  ? STRONG_DUCKING_GAIN
               : strongest == Ducking::Light ? LIGHT_DUCKING_GAIN
                                             : 1;
    }

    double limitedMusicVolume() const {
        double lowest = musicVolume;
        for (const auto& weakLimit : musicLimits)
            if (const auto limit = weakLimit.lock()) lowest = std::min(lowest, *limit);
        return lowest;
    }

    bool isTrackPending() const { return isTrackQueued || nextTrack.valid(); }

    void endTrack() {
        if (!track) return;
        if (Mix_MusicDuration(track.get()) > MIN_RESUMED_TRACK_SECONDS)
            trackPositions[playingPath] = Mix_GetMusicPosition(track.get());
        track.reset();
    }

    void startTrack() {
        endTrack();
        isTrackQueued = false;
        nextTrack = {};
        trackGain = 1;
        if (!effects || requestedPath.empty()) return;
        nextTrack = trackReader.submit([file = files.resolve(requestedPath)] { return readTrack(file); });
    }

    void playNextTrack() {
        track = nextTrack.get();
        if (!track) return Log::errorOnce("cannot read music " + requestedPath);
        playingPath = requestedPath;
        const auto place = trackPositions.find(requestedPath);
        if (place != trackPositions.end()) trackGain = 0;  // fades in, as it starts in the middle of a phrase
        Mix_VolumeMusic(toMixerVolume(musicGain * trackGain));
        Mix_PlayMusic(track.get(), -1);
        if (place != trackPositions.end()) Mix_SetMusicPosition(place->second);
        if (isTrackPaused) Mix_PauseMusic();
    }

    void updateMusicVolume(double dt) {
        const double target = std::min(limitedMusicVolume(), duckedVolume());
        musicGain = approach(musicGain, target, dt / DUCKING_ATTACK_SECONDS, dt / DUCKING_RELEASE_SECONDS);
        trackGain = approach(trackGain, isTrackQueued || isTrackPaused ? 0 : 1, dt / TRACK_FADE_SECONDS,
                             dt / TRACK_FADE_SECONDS);
        Mix_VolumeMusic(toMixerVolume(musicGain * trackGain));
        if (trackGain > 0) return;
        if (isTrackQueued) {
            startTrack();
        } else if (!Mix_PausedMusic()) {
            Mix_PauseMusic();
        }
    }
};

Audio::Audio(const Files& files, bool silent) : mixer_(std::make_unique<Mixer>(files)) {
    if (silent) return;
    if (openDevice()) {
        mixer_->effects = std::make_unique<EffectCache>(files);
    } else {
        Log::write(LogLevel::Info,
                   std::string("cannot open an audio device, playing without sound: ") + SDL_GetError());
    }
}

Audio::~Audio() {
    if (!mixer_->effects) return;
    Mix_HaltChannel(-1);
    mixer_.reset();  // frees all sounds before the device closes
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Audio::preload(const std::string& path) {
    if (mixer_->effects) mixer_->effects->request(path, mixer_->time);
}

void Audio::evictFolder(const std::string& folder) {
    if (!mixer_->effects) return;
    mixer_->effects->forEachInFolder(folder, [this](const Effect& effect) {
        mixer_->forEachChannelOf(effect.chunk.get(), [this](int channel) { mixer_->fadeOut(channel); });
    });
    mixer_->effects->evictFolder(folder);
}

void Audio::play(const std::string& path, bool loop) {
    if (!mixer_->recordStart(path)) return;
    mixer_->log(loop ? "sound loops" : "sound", path);
    if (!mixer_->effects) return;
    mixer_->effects->request(path, mixer_->time);
    mixer_->pendingSounds.push_back({path, loop, false, mixer_->time});
    mixer_->startPending();
}

void Audio::stop(const std::string& path) {
    mixer_->log("sound stops", path);
    std::erase_if(mixer_->pendingSounds, [&](const auto& each) { return each.path == path; });
    mixer_->forEachChannelOf(path, [this](int channel) { mixer_->fadeOut(channel); });
}

void Audio::pause(const std::string& path) {
    mixer_->log("sound pauses", path);
    mixer_->setPendingPaused(path, true);
    mixer_->forEachChannelOf(path, Mix_Pause);
}

void Audio::resume(const std::string& path) {
    mixer_->log("sound resumes", path);
    mixer_->setPendingPaused(path, false);
    mixer_->forEachChannelOf(path, Mix_Resume);
}

void Audio::stopAll() {
    mixer_->log("all sounds stop", "");
    mixer_->pendingSounds.clear();
    for (int channel = 0; mixer_->effects && channel < CHANNELS; ++channel) {
        if (Mix_Playing(channel)) mixer_->fadeOut(channel);
    }
}

void Audio::setEffectsVolume(double volume) {
    mixer_->effectsVolume = toMixerVolume(std::clamp(volume, 0.0, 1.0));
    if (mixer_->effects) Mix_Volume(-1, mixer_->effectsVolume);
}

void Audio::playMusic(const std::string& path) {
    mixer_->log("music", path);
    mixer_->requestedPath = mixer_->files.exists(path) ? path : "";
    mixer_->musicLimits.clear();
    mixer_->isTrackPaused = false;
    mixer_->isTrackQueued = true;
    if (!mixer_->track || Mix_PausedMusic()) mixer_->startTrack();
}

void Audio::pauseMusic() {
    mixer_->isTrackPaused = !mixer_->requestedPath.empty();
}

void Audio::resumeMusic() {
    mixer_->isTrackPaused = false;
    if (mixer_->track) Mix_ResumeMusic();
}

bool Audio::isMusicPlaying() const {
    if (mixer_->requestedPath.empty() || mixer_->isTrackPaused) return false;
    return !mixer_->effects || mixer_->isTrackPending() || Mix_PlayingMusic();
}

const std::string& Audio::musicPath() const {
    return mixer_->requestedPath;
}

void Audio::setMusicVolume(double volume) {
    mixer_->musicVolume = std::clamp(volume, 0.0, 1.0);
}

Audio::MusicLimit Audio::limitMusicVolume(double volume) {
    std::erase_if(mixer_->musicLimits, [](const auto& weakLimit) { return weakLimit.expired(); });
    auto limit = std::make_shared<const double>(volume);
    mixer_->musicLimits.push_back(limit);
    return limit;
}

double Audio::musicVolume() const {
    return mixer_->limitedMusicVolume();
}

void Audio::tick(double dt) {
    mixer_->time += dt;
    if (mixer_->track) mixer_->updateMusicVolume(dt);
    if (!mixer_->effects) return;
    if (hasResult(mixer_->nextTrack)) mixer_->playNextTrack();
    mixer_->effects->tick();
    mixer_->startPending();
}

}  // namespace engine
