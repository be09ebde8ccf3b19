#include "tools/tunecheck/DuckingMeter.h"

#include <sndfile.h>

#include <algorithm>
#include <map>
#include <memory>
#include <sstream>

#include "Slots/App/PlayState.h"
#include "app/AutoPlayer.h"
#include "engine/audio/Ducking.h"
#include "engine/base/Log.h"

namespace {
using engine::Ducking;

constexpr double MEASURED_SECONDS = 900;
constexpr double MAX_STRONG_DUCKING_VOLUME = 0.6;  // music below this volume counts as strongly ducked

struct Effect {
    double start = 0, end = 0;
    Ducking ducking = Ducking::None;
};

Effect load(const std::string& path, double now) {
    SF_INFO info{};
    const std::string name = engine::Engine::get().files().resolve(path);
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(name.c_str(), SFM_READ, &info),
                                                             sf_close);
    if (!file) return {};
    std::vector<std::int16_t> samples(static_cast<std::size_t>(info.frames * info.channels));
    sf_readf_short(file.get(), samples.data(), info.frames);
    return {now, now + static_cast<double>(info.frames) / info.samplerate, engine::duckingOf(samples)};
}

// Determines from the log which sounds play. Without audio output, the game runs much faster than in real
// time.
class SoundLogReader {
  public:
    SoundLogReader() {
        engine::Log::setSink(
            [this](engine::LogLevel, std::string_view line) { parseLine(std::string(line)); });
    }
    ~SoundLogReader() { engine::Log::setSink(nullptr); }

    // Returns the strongest current ducking, caused by an effect or by a page or win that limits the music
    // volume.
    Ducking strongest(double now, double volume) {
        std::erase_if(effects_, [now](const auto& effect) { return effect.second.end <= now; });
        auto strongest = volume < MAX_STRONG_DUCKING_VOLUME ? Ducking::Strong
                         : volume < 1                       ? Ducking::Light
                                                            : Ducking::None;
        for (const auto& [path, effect] : effects_)
            strongest = std::max(strongest, engine::duckingAfter(now - effect.start, effect.ducking));
        return strongest;
    }

  private:
    // Parses a line that engine::Audio has logged: "12.34 sound PATH", "12.34 sound loops PATH" (also
    // "stops", "pauses" and "resumes") or "12.34 all sounds stop".
    void parseLine(const std::string& line) {
        std::istringstream words(line);
        double now = 0;
        std::string first, second, path;
        if (!(words >> now >> first >> second)) return;
        if (first == "all") return effects_.clear();
        if (first != "sound") return;
        if (!(words >> path)) {
            effects_[second] = load(second, now);
        } else if (second == "stops" || second == "pauses") {
            effects_.erase(path);
        } else {  // "loops" or "resumes"
            effects_[path] = load(path, now);
            effects_[path].end = now + MEASURED_SECONDS;
        }
    }

    std::map<std::string, Effect> effects_;
};

// Returns to the machine if a page has led to another one or to the lobby.
class RoomReturner {
  public:
    RoomReturner(app::Game& game, const std::string& room) : game_(game), room_(room) {}

    void returnIfLeft() {
        constexpr double MAX_SECONDS_OUTSIDE = 10;
        const double now = game_.engine().director().time();
        const auto state = slots::playState();
        if (state) lastInRoom_ = now;
        if (state ? state->room == room_ : now - lastInRoom_ <= MAX_SECONDS_OUTSIDE) return;
        game_.application().start();
        lastInRoom_ = now;
    }

  private:
    app::Game& game_;
    std::string room_;
    double lastInRoom_ = 0;
};
}  // namespace

DuckingShares measureDucking(const std::string& room) {
    app::Game game(app::headlessOptions(room), true);
    app::AutoPlayer player(game, false);
    RoomReturner returner(game, room);
    SoundLogReader soundLog;
    const auto now = [&game] { return game.engine().director().time(); };
    const double begin = now();
    int ticks = 0;
    std::map<Ducking, int> ticksByDucking;
    for (; now() - begin < MEASURED_SECONDS; ++ticks) {
        returner.returnIfLeft();
        player.tick();
        const engine::Audio& audio = game.engine().audio();
        ++ticksByDucking[audio.isMusicPlaying() ? soundLog.strongest(now(), audio.musicVolume())
                                                : Ducking::None];
    }
    return {static_cast<double>(ticksByDucking[Ducking::Light]) / ticks,
            static_cast<double>(ticksByDucking[Ducking::Strong]) / ticks};
}
