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
    std::string dataFile;    // saved game; "" keeps everything in memory
    std::string assetsRoot;  // folder that holds the machine catalogue and Slots/<name>/<name>.json
    std::uint64_t seed = 1;
    // Wall clock in seconds since 1970, may be virtual. Empty = the system's.
    std::function<double()> now;
    // Steady clock in seconds, unaffected by changes to the wall clock. Empty = the device's, or `now` if
    // that is set.
    std::function<double()> uptime;
    double latency = 0.12;   // seconds between a command and its response
    bool developer = false;  // opens all machines, and accepts outcomes forced by spin commands
    bool bots = true;        // simulates other players in normal play, and their jackpots
    // Whether a festival is on, during which players can find gifts while spinning.
    std::function<bool()> isFestivalActive = [] { return false; };
};

// The game server, running inside the program. It decides every outcome and knows nothing of the user
// interface. Responses never arrive inside send(): call poll() once per tick, before the scene update, and
// process each batch as a whole. Commands.cpp lists the commands.
class GameServer {
  public:
    explicit GameServer(Options options);
    ~GameServer();
    GameServer(const GameServer&) = delete;
    GameServer& operator=(const GameServer&) = delete;

    void send(Command command);

    // Executes the commands that have arrived, simulates other players up to now, and returns the batches
    // that are due.
    std::vector<Batch> poll();

    void injectFault(Fault fault);

    // Forces the outcome of the next spin, in the format of parseForcedOutcome(). Returns false if the
    // current machine does not support it.
    bool forceNextSpin(std::vector<std::string> outcome);

    const Account& account() const;

    // The player's credits and score in the current tournament.
    struct TournamentAccount {
        Chips credits = 0;
        Chips score = 0;
    };
    std::optional<TournamentAccount> tournamentAccount() const;

    // Selects the edition and returns the player's record, which a host needs before it logs in. The record
    // includes the `unlockedMachines`.
    Json playerRecordFor(const std::string& edition);

  private:
    class Impl;
    std::unique_ptr<Impl> impl_;
};

}  // namespace server
