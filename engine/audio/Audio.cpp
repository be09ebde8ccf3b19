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
constexpr int RATE = 44100;
constexpr double ONE_MOMENT = 0.05;  // seconds
constexpr double TOO_LATE = 0.25;    // seconds: nobody would know any more what an effect belongs to
constexpr int EFFECT_FADE = 120;     // milliseconds
constexpr int CELEBRATION_FADE = 700;
constexpr double TRACK_FADE = 0.3;              // seconds
constexpr double LONG_TRACK = 60;               // seconds
constexpr double BACK = 0.71, FAR_BACK = 0.35;  // 3 and 9 dB
constexpr double FALL = 0.12, RISE = 0.9;       // seconds from full to nothing and the other way

int loudness(double volume) {
    return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME));
}

using Track = std::shared_ptr<Mix_Music>;

// It is read on while it plays, and meanwhile nobody may touch the mixer: from a file, the game would wait
// for the disk.
Track readTrack(const std::string& file) {
    std::size_t size = 0;
    const std::shared_ptr<void> bytes(SDL_LoadFile(file.c_str(), &size), SDL_free);
    SDL_RWops* source = SDL_RWFromConstMem(bytes.get(), static_cast<int>(size));
    return {Mix_LoadMUSType_RW(source, MUS_NONE, 1), [bytes](Mix_Music* track) { Mix_FreeMusic(track); }};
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

double moved(double from, double to, double down, double up) {
    return std::clamp(to, from - down, from + up);
}

}  // namespace

struct Audio::Mixer {
    explicit Mixer(const Files& f) : files(f) {}

    const Files& files;
    // Without a device there are none: everything else is kept all the same, but nothing sounds.
    std::unique_ptr<Effects> effects;
    double time = 0;
    std::map<std::string, double> lastStarts;
    // Played before it had been read.
    struct Late {
        std::string path;
        bool loops = false;
        bool isPaused = false;
        double since = 0;
    };
    std::vector<Late> late;
    struct Channel {
        bool loops = false;
        EffectWeight weight = EffectWeight::Touch;
        double start = 0;
    };
    std::array<Channel, CHANNELS> channels;
    int effectsVolume = MIX_MAX_VOLUME;

    Track track;  // what sounds; while it fades out, another may be wanted already
    std::future<Track> nextTrack;
    std::string soundingPath;
    std::string trackPath;                 // what is wanted
    std::map<std::string, double> places;  // where long tracks were left, in seconds
    bool trackWaits = false;               // for the one before to fade out
    bool trackPaused = false;
    Workers trackReader{1};  // effects don't hold it up
    double musicVolume = 1;
    std::vector<std::weak_ptr<const double>> hushes;
    double room = 1;  // what the volume and longer effects leave to the music, moving
    double fade = 1;  // of the track that comes or goes

    void log(const char* what, const std::string& path) const {
        Log::write(LogLevel::Info, fmt::format("{:8.2f} {} {}", time, what, path));
    }

    void start(const Effect& effect, bool loops) {
        const int channel = Mix_PlayChannel(-1, effect.chunk.get(), loops ? -1 : 0);
        if (channel < 0) return;
        Mix_Volume(channel, effectsVolume);  // the one before may have ended in the middle of its fade
        channels[static_cast<std::size_t>(channel)] = {loops, effect.weight, time};
    }

    void startLate() {
        std::erase_if(late, [this](const Late& each) {
            const Effect* effect = effects->find(each.path);
            if (!effect) return !effects->isComing(each.path);
            if (each.isPaused) return false;
            if (each.loops || time - each.since < TOO_LATE) start(*effect, each.loops);
            return true;
        });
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
        if (const Effect* effect = effects ? effects->find(path) : nullptr)
            onChannelsOf(effect->chunk.get(), act);
    }

    void pauseLate(const std::string& path, bool isPaused) {
        for (Late& each : late) {
            if (each.path == path) each.isPaused = isPaused;
        }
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

    bool isTrackComing() const { return trackWaits || nextTrack.valid(); }

    void endTrack() {
        if (!track) return;
        if (Mix_MusicDuration(track.get()) > LONG_TRACK)
            places[soundingPath] = Mix_GetMusicPosition(track.get());
        track.reset();
    }

    void startTrack() {
        endTrack();
        trackWaits = false;
        nextTrack = {};
        fade = 1;
        if (!effects || trackPath.empty()) return;
        nextTrack = trackReader.ask([file = files.resolve(trackPath)] { return readTrack(file); });
    }

    void playNextTrack() {
        track = nextTrack.get();
        if (!track) return Log::errorOnce("unreadable music " + trackPath);
        soundingPath = trackPath;
        const auto place = places.find(trackPath);
        if (place != places.end()) fade = 0;  // in the middle of a phrase
        Mix_VolumeMusic(loudness(room * fade));
        Mix_PlayMusic(track.get(), -1);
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
    if (silent) return;
    if (openDevice()) {
        mixer_->effects = std::make_unique<Effects>(files);
    } else {
        Log::write(LogLevel::Info, std::string("no sound device: ") + SDL_GetError());
    }
}

Audio::~Audio() {
    if (!mixer_->effects) return;
    Mix_HaltChannel(-1);
    mixer_.reset();  // everything that was read, before the device closes
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Audio::preload(const std::string& path) {
    if (mixer_->effects) mixer_->effects->want(path, mixer_->time);
}

void Audio::unloadBelow(const std::string& folder) {
    if (!mixer_->effects) return;
    mixer_->effects->eachBelow(folder, [this](const Effect& effect) {
        mixer_->onChannelsOf(effect.chunk.get(), [this](int channel) { mixer_->fadeOut(channel); });
    });
    mixer_->effects->dropBelow(folder);
}

void Audio::play(const std::string& path, bool loop) {
    if (mixer_->hasJustStarted(path)) return;
    mixer_->log(loop ? "sound loops" : "sound", path);
    if (!mixer_->effects) return;
    mixer_->effects->want(path, mixer_->time);
    mixer_->late.push_back({path, loop, false, mixer_->time});
    mixer_->startLate();
}

void Audio::stop(const std::string& path) {
    mixer_->log("sound stops", path);
    std::erase_if(mixer_->late, [&](const auto& each) { return each.path == path; });
    mixer_->onChannelsOf(path, [this](int channel) { mixer_->fadeOut(channel); });
}

void Audio::pause(const std::string& path) {
    mixer_->log("sound pauses", path);
    mixer_->pauseLate(path, true);
    mixer_->onChannelsOf(path, Mix_Pause);
}

void Audio::resume(const std::string& path) {
    mixer_->log("sound goes on", path);
    mixer_->pauseLate(path, false);
    mixer_->onChannelsOf(path, Mix_Resume);
}

void Audio::stopAll() {
    mixer_->log("all sounds stop", "");
    mixer_->late.clear();
    for (int channel = 0; mixer_->effects && channel < CHANNELS; ++channel) {
        if (Mix_Playing(channel)) mixer_->fadeOut(channel);
    }
}

void Audio::setEffectsVolume(double volume) {
    mixer_->effectsVolume = loudness(std::clamp(volume, 0.0, 1.0));
    if (mixer_->effects) Mix_Volume(-1, mixer_->effectsVolume);
}

void Audio::playMusic(const std::string& path) {
    mixer_->log("music", path);
    mixer_->trackPath = mixer_->files.exists(path) ? path : "";
    mixer_->hushes.clear();
    mixer_->trackPaused = false;
    mixer_->trackWaits = true;
    if (!mixer_->track || Mix_PausedMusic()) mixer_->startTrack();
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
    return !mixer_->effects || mixer_->isTrackComing() || Mix_PlayingMusic();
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
    if (!mixer_->effects) return;
    if (hasAnswer(mixer_->nextTrack)) mixer_->playNextTrack();
    mixer_->effects->tick();
    mixer_->startLate();
}

}  // namespace engine
