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
using engine::EffectWeight;

constexpr double LISTENED = 900;  // seconds
constexpr double LITTLE = 0.6;    // what is softer has stepped far back

struct Effect {
    double start = 0, end = 0;
    EffectWeight weight = EffectWeight::Touch;
};

Effect load(const std::string& path, double now) {
    SF_INFO info{};
    const std::string name = engine::Engine::get().files().resolve(path);
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(name.c_str(), SFM_READ, &info),
                                                             sf_close);
    if (!file) return {};
    std::vector<std::int16_t> samples(static_cast<std::size_t>(info.frames * info.channels));
    sf_readf_short(file.get(), samples.data(), info.frames);
    return {now, now + static_cast<double>(info.frames) / info.samplerate, engine::weightOf(samples)};
}

// Hears from the log what sounds: without a loudspeaker the game can be played far faster.
class Listener {
  public:
    Listener() {
        engine::Log::setSink([this](engine::LogLevel, std::string_view line) { hear(std::string(line)); });
    }
    ~Listener() { engine::Log::setSink(nullptr); }

    // What makes the music step back most: an effect, or a page or a win that wants it softer.
    EffectWeight heaviest(double now, double volume) {
        if (!hasMusic_) return EffectWeight::Touch;
        std::erase_if(effects_, [now](const auto& effect) { return effect.second.end <= now; });
        auto heaviest = volume < LITTLE ? EffectWeight::Celebration
                        : volume < 1    ? EffectWeight::Phrase
                                        : EffectWeight::Touch;
        for (const auto& [path, effect] : effects_)
            heaviest = std::max(heaviest, engine::weightAfter(now - effect.start, effect.weight));
        return heaviest;
    }

  private:
    // "12.34 sound PATH", "sound loops PATH", "sound stops PATH", "all sounds stop", "music PATH" or
    // "music stops PATH"
    void hear(const std::string& line) {
        std::istringstream words(line);
        double now = 0;
        std::string first, second, path;
        if (!(words >> now >> first >> second)) return;
        if (first == "all") return effects_.clear();
        if (first == "music") hasMusic_ = second != "stops";
        if (first != "sound") return;
        if (!(words >> path)) {
            effects_[second] = load(second, now);
        } else if (second == "stops") {
            effects_.erase(path);
        } else {
            effects_[path] = load(path, now);
            effects_[path].end = now + LISTENED;
        }
    }

    std::map<std::string, Effect> effects_;
    bool hasMusic_ = true;
};

// A page may lead to another machine, or out of all of them.
class WayBack {
  public:
    WayBack(app::Game& game, const std::string& room) : game_(game), room_(room) {}

    void take() {
        constexpr double LOOKS_ROUND_FOR = 10;  // seconds
        const double now = game_.engine().director().time();
        const auto state = slots::playState();
        if (state) lastInRoom_ = now;
        if (state ? state->room == room_ : now - lastInRoom_ <= LOOKS_ROUND_FOR) return;
        game_.application().start();
        lastInRoom_ = now;
    }

  private:
    app::Game& game_;
    std::string room_;
    double lastInRoom_ = 0;
};
}  // namespace

StepsBack listen(const std::string& room) {
    app::Game game(app::unseen(room), true);
    app::BusyPlayer player(game, false);
    WayBack wayBack(game, room);
    Listener listener;
    const auto now = [&game] { return game.engine().director().time(); };
    const double begin = now();
    int ticks = 0;
    std::map<EffectWeight, int> heard;
    for (; now() - begin < LISTENED; ++ticks) {
        wayBack.take();
        player.tick();
        ++heard[listener.heaviest(now(), game.engine().audio().musicVolume())];
    }
    return {static_cast<double>(heard[EffectWeight::Phrase]) / ticks,
            static_cast<double>(heard[EffectWeight::Celebration]) / ticks};
}
