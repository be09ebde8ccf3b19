#include "app/Soak.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <iterator>
#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/PlayState.h"
#include "Slots/App/Test/SitAndGoRoom.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "host/view/ModalViewManager.h"

namespace app {
namespace {
using engine::Director;
using server::Fault;

// Time at a machine without a possible spin after which the game counts as stuck. An injected fault lasts up
// to 45 s, and random taps need some time for a bonus game.
constexpr double STUCK_SECONDS = 180;
constexpr double QUIET_SECONDS = 3;
constexpr double MAX_SECONDS_PER_SPIN = 120;  // on average; a slower room is given up

Options optionsFor(const std::string& room, const SoakOptions& wanted) {
    Options options = headlessOptions(wanted.tournament ? "" : room);
    options.seed = wanted.seed;
    options.edition = wanted.edition;
    options.hasLocks = wanted.hasLocks;
    constexpr int SLOW_DISK_TICKS = 12;
    if (wanted.faults) options.pageDelayTicks = SLOW_DISK_TICKS;
    return options;
}

class RandomPlayer {
  public:
    RandomPlayer(const std::string& room, const SoakOptions& options, SoakResult& result)
        : game_(optionsFor(room, options), true),
          random_(options.seed),
          faults_(options.faults),
          hasLocks_(options.hasLocks),
          tournamentMachine_(options.tournament ? room : ""),
          result_(result),
          targetRoom_(room) {
        if (!tournamentMachine_.empty()) enterTournament();
    }

    void play(int spins) {
        const double end = now() + spins * MAX_SECONDS_PER_SPIN;
        int nextCheck = SPINS_PER_CHECK;
        while (spins_ < spins && now() < end) {
            tapRandomNode();
            runGame(random_.real(0.05, 1.2));
            reopenRoomIfLeft();
            if (spins_ < nextCheck) continue;
            nextCheck = spins_ + SPINS_PER_CHECK;
            compareBalances();
            if (faults_) injectFault();
        }
        result_.spins += spins_;
        if (spinsInTarget_ > 0 || targetRoom_.empty()) return;
        ++result_.unplayed;
        std::fprintf(stderr, "no spin was played in %s\n", targetRoom_.c_str());
    }

  private:
    static constexpr int SPINS_PER_CHECK = 10;

    double now() { return game_.engine().director().time(); }
    bool wasPlayableRecently() { return now() - lastPlayableAt_ < 15; }

    // Taps the spin button or a random node.
    void tapRandomNode() {
        auto nodes = game_.engine().director().findTappable();
        if (nodes.empty()) return;
        // Whether a machine is still opening: then "exit" is its only button, and a tap would leave the
        // machine.
        const bool isOpening = nodes.size() == 1 && nodes.front()->name() == "exit";
        if (isOpening && wasPlayableRecently()) return;
        const auto spin = std::ranges::find(nodes, "spin", &engine::Node::name);
        const bool wantsSpin = spin != nodes.end() && random_.whole(0, 1) == 0;
        const engine::Ref<engine::Node> node = wantsSpin ? *spin : pickUntriedNode(std::move(nodes));

        const auto spot = findTapPoint(*node);
        if (!spot) return;
        press(*spot, *spot);
        // If the machine allowed no spin for some time, also drags the node, as it may be a symbol to place
        // on the reels.
        if (wasPlayableRecently()) return;
        runGame(0.5);
        press(*spot, engine::screenSize().center());
    }

    // Returns where to tap a node. On nodes as wide as the screen the point is random, as a game may handle
    // its targets itself.
    std::optional<engine::Point> findTapPoint(const engine::Node& node) {
        const engine::Size screen = engine::screenSize();
        if (node.size().width < screen.width) return game_.engine().director().findTapPoint(node);
        return engine::Point{static_cast<float>(random_.real(0, screen.width)),
                             static_cast<float>(random_.real(0, screen.height))};
    }

    // Opens a tournament from the lobby.
    void enterTournament() {
        using SkinState = slots::SlotsGameDataManager::SkinState;
        constexpr int ATTEMPTS = 60;
        const std::string poster = "tournament" + std::to_string(random_.whole(1, 3));
        const engine::Point middle = engine::screenSize().center();
        runGame(3);
        for (int i = 0; i < ATTEMPTS && !tap(poster); ++i) drag(middle, {middle.x + 300, middle.y});
        runGame(2);
        if (tournamentMachine_ == "tournament") return slots::enterSitAndGoRoom(1);
        const std::string row = "race_" + tournamentMachine_;
        // Unlocks all machines before each tap, unless they are to stay locked, as responses of the server
        // lock them again.
        const auto tapRow = [&] {
            for (auto& machine : slots::gameData().machineList) machine.isUnlock |= !hasLocks_;
            return tap(row);
        };
        for (int i = 0; i < ATTEMPTS && !tapRow(); ++i) drag(middle, {middle.x, middle.y + 150});
        // Waits for the download of the machine and for the next round.
        for (int i = 0; i < ATTEMPTS && !slots::playState(); ++i) {
            runGame(2);
            const bool isReady =
                slots::gameData().checkSlotsSkinDownloadState(tournamentMachine_) == SkinState::Ready;
            if (!tap("tipOk") && !tap("begin") && isReady) tapRow();
        }
    }

    bool tap(const std::string& name) {
        const auto node = findTappableByName(game_, name);
        if (!node) return false;
        const auto spot = game_.engine().director().findTapPoint(*node);
        press(*spot, *spot);
        return true;
    }

    void drag(engine::Point from, engine::Point to) {
        auto& director = game_.engine().director();
        director.pointerDown(from);
        for (float part = 0.1F; part < 1; part += 0.1F) {
            runGame(0.03);
            director.pointerMove(from + (to - from) * part);
        }
        runGame(0.3);
        director.pointerUp(to);
        runGame(2);  // waits while the list glides on
    }

    void press(engine::Point from, engine::Point to) {
        auto& director = game_.engine().director();
        director.pointerDown(from);
        runGame(random_.whole(0, 9) == 0 ? 1.0 : 0.05);
        if (to != from) director.pointerMove(to);
        director.pointerUp(to);
    }

    // Returns a random node. If the machine allowed no spin for some time, prefers nodes that were not tapped
    // yet, to find the way out of a page.
    engine::Ref<engine::Node> pickUntriedNode(std::vector<engine::Ref<engine::Node>> nodes) {
        if (wasPlayableRecently()) triedNames_.clear();
        std::vector<engine::Ref<engine::Node>> untried;
        std::ranges::copy_if(nodes, std::back_inserter(untried),
                             [this](const auto& node) { return !triedNames_.contains(node->name()); });
        if (untried.empty()) {
            goBack();
        } else {
            nodes = std::move(untried);
        }
        const auto node =
            nodes[static_cast<std::size_t>(random_.whole(0, static_cast<int>(nodes.size()) - 1))];
        triedNames_.insert(node->name());
        return node;
    }

    // Leaves a page in which all nodes have been tried.
    void goBack() {
        constexpr int ESCAPE = 27;
        game_.engine().director().keyReleased(engine::Key::Back, ESCAPE);
        triedNames_.clear();
    }

    void runGame(double seconds) {
        for (const double end = now() + seconds; now() < end;) {
            game_.engine().step();
            const auto state = slots::playState();
            const bool spinning = state && state->spinning;
            const bool started = spinning && !spinning_;
            spinning_ = spinning;
            spinsInTarget_ += started && state->room == targetRoom_;
            spins_ += started && counts(*state);
            if (!state || state->canPlay || started) lastPlayableAt_ = now();
            if (now() - lastPlayableAt_ < STUCK_SECONDS) continue;
            ++result_.stuck;
            std::fprintf(stderr, "stuck: %s\n", stateReport(game_).dump().c_str());
            openRoom();
        }
    }

    // Whether a spin counts. Spins on other machines count only after the requested machine has been played.
    bool counts(const slots::PlayState& state) const {
        return spinsInTarget_ > 0 || targetRoom_.empty() || state.room == targetRoom_;
    }

    void openRoom() {
        // Ends the scenes first, as they belong to the application that start() replaces.
        game_.engine().director().endScenes();
        game_.application().start();
        lastPlayableAt_ = lastInRoomAt_ = now();
        if (!tournamentMachine_.empty()) enterTournament();
    }

    // Starts at the room again after some time without a machine where spins count.
    void reopenRoomIfLeft() {
        constexpr double MAX_SECONDS_OUTSIDE = 10;
        const auto state = slots::playState();
        if (state && counts(*state)) lastInRoomAt_ = now();
        if (now() - lastInRoomAt_ > MAX_SECONDS_OUTSIDE) openRoom();
    }

    // Chips, and in a tournament also credits and score.
    using Balances = std::array<std::optional<slots::Chips>, 3>;
    static Balances shownBalances(const slots::PlayState& state) {
        return {state.shownChips, state.credits, state.score};
    }
    Balances serverBalances() {
        const auto& server = game_.application().server();
        const auto tournament = server.tournamentAccount();
        if (!tournament) return {server.account().chips};
        return {server.account().chips, tournament->credits, tournament->score};
    }

    void compareBalances() {
        double quietSince = now();
        Balances shown, owned;
        for (const double end = now() + 4 * QUIET_SECONDS; now() < end;) {
            runGame(Director::TICK);
            const auto state = slots::playState();
            if (!state || !state->shownChips) return;
            const bool isCounting = std::exchange(shown, shownBalances(*state)) != shown;
            // Whether chips, credits or score have just changed on the server. The number may still be flying
            // to its label.
            const bool isPaid = std::exchange(owned, serverBalances()) != owned;
            const bool isBehindPage = host::ModalViewManager::sharedInstance().topWidget() != nullptr;
            if (!state->canPlay || state->spinning || isCounting || isPaid || isBehindPage)
                quietSince = now();
            if (now() - quietSince < QUIET_SECONDS) continue;
            const bool isTournamentOver = state->credits && !game_.application().server().tournamentAccount();
            if (isTournamentOver || shown == serverBalances()) return;
            ++result_.mismatches;
            std::fprintf(stderr, "balance mismatch: %s\n", stateReport(game_).dump().c_str());
            for (const auto& number : serverBalances())
                if (number)
                    std::fprintf(stderr, "balance in the server: %lld\n", static_cast<long long>(*number));
            return;
        }
    }

    void injectFault() {
        static constexpr std::array KINDS{Fault::Kind::Late,       Fault::Kind::Lost,
                                          Fault::Kind::Refused,    Fault::Kind::Repeated,
                                          Fault::Kind::ChipsFirst, Fault::Kind::ChipsLast,
                                          Fault::Kind::Stalled,    Fault::Kind::ConnectionLost};
        Fault fault;
        fault.kind = KINDS[static_cast<std::size_t>(random_.whole(0, static_cast<int>(KINDS.size()) - 1))];
        fault.command = random_.whole(0, 1) == 0 ? "spin" : "";
        fault.seconds = random_.real(0.1, 45);
        game_.application().server().injectFault(fault);
    }

    Game game_;
    engine::Random random_;
    bool faults_;
    bool hasLocks_;                  // false: the server opens every machine
    std::string tournamentMachine_;  // machine of the tournament; "" = normal play
    SoakResult& result_;
    std::string targetRoom_;  // "" = any machine
    int spins_ = 0;
    int spinsInTarget_ = 0;
    bool spinning_ = false;
    double lastPlayableAt_ = 0;
    double lastInRoomAt_ = 0;
    std::set<std::string> triedNames_;
};

}  // namespace

SoakResult soak(const SoakOptions& options) {
    SoakResult result;
    const auto open = options.tournament ? tournamentRooms() : openRooms();
    auto rooms = options.room == "all" ? open : std::vector{options.room};
    if (options.hasLocks && !options.tournament) rooms = {""};
    for (const auto& room : rooms) {
        std::fprintf(stderr, "%s\n", room.c_str());
        engine::Log::reset();
        RandomPlayer(room, options, result).play(options.spins);
        ++result.rooms;
        result.errors += engine::Log::errorCount();
    }
    return result;
}

}  // namespace app
