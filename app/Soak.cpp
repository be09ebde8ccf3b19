#include "app/Soak.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <iterator>
#include <set>

#include "Slots/App/PlayState.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"

namespace app {
namespace {
using engine::Director;
using server::Fault;

// A lost answer takes 30 s, a celebration 20, and a child takes its time over a bonus game.
constexpr double STUCK_AFTER = 180;
constexpr double QUIET_FOR = 3;
constexpr double MOST_FOR_A_SPIN = 40;  // seconds; after that the room is given up

Options seeded(const std::string& room, std::uint64_t seed) {
    Options options = unseen(room);
    options.seed = seed;
    return options;
}

class Child {
  public:
    Child(const std::string& room, const SoakOptions& options, SoakResult& result)
        : game_(seeded(room, options.seed), true),
          random_(options.seed),
          faults_(options.faults),
          result_(result) {}

    void play(int spins) {
        const double end = now() + spins * MOST_FOR_A_SPIN;
        int nextCheck = CHECK_EVERY;
        while (spins_ < spins && now() < end) {
            tapSomething();
            live(random_.real(0.05, 1.2));
            comeBack();
            if (spins_ < nextCheck) continue;
            nextCheck = spins_ + CHECK_EVERY;
            compareChips();
            if (faults_) orderFault();
        }
        result_.spins += spins_;
    }

  private:
    static constexpr int CHECK_EVERY = 10;

    double now() { return game_.engine().director().time(); }
    bool isPatient() { return now() - lastPlayable_ < 15; }

    // Half of the time the spin button, else anything.
    void tapSomething() {
        auto nodes = game_.engine().director().touchables();
        if (nodes.empty()) return;
        const auto spin = std::ranges::find(nodes, "spin", &engine::Node::name);
        const bool wantsSpin = spin != nodes.end() && random_.whole(0, 1) == 0;
        const engine::Ref<engine::Node> node = wantsSpin ? *spin : somethingNew(std::move(nodes));

        const auto spot = game_.engine().director().touchSpot(*node);
        if (!spot) return;
        press(*spot, *spot);
        // What does not answer a tap may want to be put on the reels.
        if (isPatient()) return;
        live(0.5);
        press(*spot, engine::screenSize().center());
    }

    void press(engine::Point from, engine::Point to) {
        auto& director = game_.engine().director();
        director.pointerDown(from);
        live(random_.whole(0, 9) == 0 ? 1.0 : 0.05);
        if (to != from) director.pointerMove(to);
        director.pointerUp(to);
    }

    // Whoever cannot play on for long tries what was not tapped yet, and so finds the way out that there is.
    engine::Ref<engine::Node> somethingNew(std::vector<engine::Ref<engine::Node>> nodes) {
        if (isPatient()) tried_.clear();
        std::vector<engine::Ref<engine::Node>> untried;
        std::ranges::copy_if(nodes, std::back_inserter(untried),
                             [this](const auto& node) { return !tried_.contains(node->name()); });
        if (untried.empty()) {
            goBack();
        } else {
            nodes = std::move(untried);
        }
        const auto node =
            nodes[static_cast<std::size_t>(random_.whole(0, static_cast<int>(nodes.size()) - 1))];
        tried_.insert(node->name());
        return node;
    }

    // Out of the page that it has got lost in, to try all once more.
    void goBack() {
        constexpr int ESCAPE = 27;
        game_.engine().director().keyReleased(engine::Key::Back, ESCAPE);
        tried_.clear();
    }

    void live(double seconds) {
        for (const double end = now() + seconds; now() < end;) {
            game_.engine().step();
            const auto state = slots::playState();
            const bool spinning = state && state->spinning;
            const bool started = spinning && !spinning_;
            spinning_ = spinning;
            spins_ += started;
            if (!state || state->canPlay || started) lastPlayable_ = now();
            if (now() - lastPlayable_ < STUCK_AFTER) continue;
            ++result_.stuck;
            std::fprintf(stderr, "stuck: %s\n", stateReport(game_).dump().c_str());
            openRoom();
        }
    }

    void openRoom() {
        game_.application().start();
        lastPlayable_ = lastInRoom_ = now();
    }

    // Out of the machine the child looks round for a while.
    void comeBack() {
        constexpr double LOOKS_ROUND_FOR = 10;
        if (slots::playState()) lastInRoom_ = now();
        if (now() - lastInRoom_ > LOOKS_ROUND_FOR) openRoom();
    }

    void compareChips() {
        double quietSince = now();
        std::optional<slots::Chips> shown;
        for (const double end = now() + 4 * QUIET_FOR; now() < end;) {
            live(Director::TICK);
            const auto state = slots::playState();
            if (!state || !state->shownChips) return;
            const bool isCounting = std::exchange(shown, state->shownChips) != state->shownChips;
            if (!state->canPlay || state->spinning || isCounting) quietSince = now();
            if (now() - quietSince < QUIET_FOR) continue;
            if (*state->shownChips == game_.application().server().account().chips) return;
            ++result_.mismatches;
            std::fprintf(stderr, "mismatch: %s\n", stateReport(game_).dump().c_str());
            return;
        }
    }

    void orderFault() {
        static constexpr std::array KINDS{Fault::Kind::Late,        Fault::Kind::Lost,
                                          Fault::Kind::Refused,     Fault::Kind::Repeated,
                                          Fault::Kind::ChipsFirst,  Fault::Kind::ChipsLast,
                                          Fault::Kind::ResultFirst, Fault::Kind::ConnectionLost};
        Fault fault;
        fault.kind = KINDS[static_cast<std::size_t>(random_.whole(0, static_cast<int>(KINDS.size()) - 1))];
        fault.command = random_.whole(0, 1) == 0 ? "spin" : "";
        fault.seconds = random_.real(0.1, 45);
        game_.application().server().order(fault);
    }

    Game game_;
    engine::Random random_;
    bool faults_;
    SoakResult& result_;
    int spins_ = 0;
    bool spinning_ = false;
    double lastPlayable_ = 0;
    double lastInRoom_ = 0;
    std::set<std::string> tried_;
};

}  // namespace

SoakResult soak(const SoakOptions& options) {
    SoakResult result;
    const auto rooms = options.room == "all" ? openRooms() : std::vector{options.room};
    for (const auto& room : rooms) {
        std::fprintf(stderr, "%s\n", room.c_str());
        engine::Log::reset();
        Child(room, options, result).play(options.spins);
        ++result.rooms;
        result.errors += engine::Log::errorCount();
    }
    return result;
}

}  // namespace app
