#pragma once

#include <list>

#include "server/CommandTable.h"
#include "server/machine/WinSize.h"
#include "server/room/RoomPlayers.h"
#include "server/tournament/Tournament.h"
#include "server/tournament/TournamentHistory.h"

namespace server {

// Handles the commands of tournaments: lists, entry, spins and results.
class TournamentHandler {
  public:
    TournamentHandler(ServerState& state, RoomPlayers& players) : state_(state), players_(players) {}

    void addCommands(CommandTable& table);

    // Plays a spin in the tournament at the player's seat.
    CommandError spin(const Parameters& parameters, const ForcedOutcome* forced, Reply& reply);

    // Adds the current standing if the player is in a tournament.
    void addStanding(Reply& reply);

    void tick(Reply& reply);

    TournamentHistory& history() { return history_; }

    // The open tournaments. The history is saved separately.
    Json toJson() const;
    void restore(const Json& json);

  private:
    CommandError getRaceLevels(const Parameters& parameters, Reply& reply);
    CommandError getRaceMachines(const Parameters& parameters, Reply& reply);
    CommandError getRaceInfo(const Parameters& parameters, Reply& reply);
    CommandError playTournament(const Parameters& parameters, Reply& reply);
    CommandError playRace(const Parameters& parameters, Reply& reply);
    CommandError checkNew(const Parameters& parameters, Reply& reply);
    CommandError claimJackpot(const Parameters& parameters, Reply& reply);

    const Machine* findMachine(std::int64_t id) const;
    std::vector<Tournament*> findOpen(int type, int machine);
    // Returns null if the player has none to continue. `level` is that of the time-limit kind.
    Tournament* findRunning(int type, int machine, int level = 0);
    Tournament* findByRoom(const std::string& room);
    // Returns the entry cost for this player, which grows with their level like most rewards.
    Chips entryCostOf(const TournamentType& type, int level = 0) const;
    CommandError startTournament(const TournamentType& type, const Machine& machine, int level,
                                 double countdown, Tournament*& tournament);
    CommandError respondWithResult(const Machine& machine, const std::string& room, const char* command,
                                   Reply& reply);
    void sitDown(Tournament& tournament, Reply& reply);
    void addSpinResponse(Tournament& tournament, const Bet& bet, Reply& reply);
    void offerMystery(Tournament& tournament, Reply& reply);
    void addRoomUpdate(Reply& reply);
    void endEarly(Tournament& tournament);
    bool isOver(const Tournament& tournament) const;
    void finish(Tournament& tournament, Reply& reply);

    ServerState& state_;
    RoomPlayers& players_;
    TournamentHistory history_;
    std::list<Tournament> tournaments_;  // `Seat::tournament` points to an element
    std::int64_t startedCount_ = 0;
    double nextUpdate_ = 0;
    WinSize lastWinSize_ = WinSize::Plain;
    Spin result_;
};

}  // namespace server
