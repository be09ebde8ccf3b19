#include "tools/tunecheck/Listener.h"

#include <sndfile.h>

#include <algorithm>
#include <map>
#include <memory>
#include <set>
#include <sstream>

#include "Slots/App/PlayState.h"
#include "app/Game.h"
#include "engine/audio/EffectWeight.h"
#include "engine/base/Log.h"

namespace {
using engine::Director;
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

// Spins as soon as it can, and taps through whatever page comes between.
class Player {
  public:
    explicit Player(const std::string& room) : room_(room), game_(app::unseen(room), true) {}

    void tick() {
        const auto state = slots::playState();
        // A page may lead to another machine, or out of all of them.
        if (state) lastInRoom_ = time();
        const bool isElsewhere = state ? state->room != room_ : time() - lastInRoom_ > LOOKS_ROUND_FOR;
        if (isElsewhere) {
            game_.application().start();
            lastInRoom_ = time();
        }
        idle_ = state && state->spinning ? 0 : idle_ + 1;
        if (idle_ % PAUSE == PAUSE - 1) tap();
        game_.engine().step();
    }
    double time() { return director().time(); }
    double musicVolume() { return game_.engine().audio().musicVolume(); }

  private:
    static constexpr int PAUSE = 60;               // ticks
    static constexpr double LOOKS_ROUND_FOR = 10;  // seconds

    engine::Director& director() { return game_.engine().director(); }

    void tap() {
        auto nodes = director().touchables();
        const auto spin = std::ranges::find(nodes, "spin", &engine::Node::name);
        if (spin != nodes.end()) {
            machine_.clear();
            for (const auto& node : nodes) machine_.insert(node->name());
            return tap(director().touchSpot(**spin));
        }
        // Only what the page has brought: the machine's own buttons may turn the sound off.
        std::erase_if(nodes, [this](const auto& node) { return machine_.contains(node->name()); });
        const bool hasButton = !nodes.empty() && ++taps_ % 2 == 0;
        tap(hasButton ? director().touchSpot(*nodes[taps_ / 2 % nodes.size()])
                      : director().screen().center());
    }

    void tap(std::optional<engine::Point> spot) {
        if (!spot) return;
        director().pointerDown(*spot);
        director().pointerUp(*spot);
    }

    std::string room_;
    app::Game game_;
    std::set<std::string> machine_;  // what can be touched while it waits for the next spin
    std::size_t taps_ = 0;
    int idle_ = 0;  // ticks without a spin
    double lastInRoom_ = 0;
};
}  // namespace

StepsBack listen(const std::string& room) {
    Player player(room);
    Listener listener;
    const double begin = player.time();
    int ticks = 0;
    std::map<EffectWeight, int> heard;
    for (; player.time() - begin < LISTENED; ++ticks) {
        player.tick();
        ++heard[listener.heaviest(player.time(), player.musicVolume())];
    }
    return {static_cast<double>(heard[EffectWeight::Phrase]) / ticks,
            static_cast<double>(heard[EffectWeight::Celebration]) / ticks};
}
