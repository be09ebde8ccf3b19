#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "server/Account.h"
#include "server/Protocol.h"

namespace server {

struct Options {
    std::string dataFile;    // accounts and pending games; "" keeps everything in memory
    std::string assetsRoot;  // folder that holds the machine catalogue and Slots/<room>/<room>.json
    std::uint64_t seed = 1;
    std::function<double()> now;  // seconds since 1970, may be a virtual clock. Empty: the system's
    // Seconds that pass, whatever happens to that clock meanwhile. Empty: the device's, or those of `now`.
    std::function<double()> uptime;
    double latency = 0.12;   // seconds between a command and its answer, 0 in tests
    bool developer = false;  // forced results are accepted
    bool bots = true;        // seated players, their wins and their jackpots
    // Presents turn up while the player spins.
    std::function<bool()> isFestivalActive = [] { return false; };
};

// The game server, running inside the program. It decides every outcome and knows no screen.
// It never answers inside send(): call poll() once a frame, before the scene update, and hand
// over every batch whole.
// Commands.h has the commands that it knows.
class GameServer {
  public:
    explicit GameServer(Options options);
    ~GameServer();
    GameServer(const GameServer&) = delete;
    GameServer& operator=(const GameServer&) = delete;

    void send(Command command);

    // Lets the room life go on and returns what is due by now, oldest first.
    std::vector<Batch> poll();

    void injectFault(Fault fault);

    // Outcome of the next spin, as readForced() has it. False: the machine that is played knows no such.
    bool forceNextSpin(std::vector<std::string> outcome);

    const Account& account() const;

    // What the player owns in the tournament that he sits in.
    struct TournamentAccount {
        Chips credits = 0;
        Chips score = 0;
    };
    std::optional<TournamentAccount> tournamentAccount() const;

    // The player's record for a host that is going to log in with this edition: account().record() and
    // `unlockedMachines`, as the answer "getuserlevel" lists them.
    Json playerRecordFor(const std::string& edition);

  private:
    class Impl;
    std::unique_ptr<Impl> impl_;
};

}  // namespace server
