#pragma once

#include <list>

#include "server/CommandTable.h"
#include "server/machine/WinSize.h"
#include "server/room/RoomPlayers.h"
#include "server/tournament/Tournament.h"
#include "server/tournament/TournamentHistory.h"

namespace server {

// The tournaments: which there are, the player's way in and through them, their end.
class RaceDesk {
  public:
    using Send = std::function<void(Reply&)>;

    RaceDesk(World& world, RoomLife& life) : world_(world), life_(life) {}

    void addCommands(CommandTable& table);

    // A spin in the race that the player sits in.
    Refusal spin(const Parameters& parameters, const Forced* forced, Reply& reply);

    // Tells the standing in the same batch as what has changed it.
    void afterCommand(Reply& reply);

    void tick(const Send& send);

    RaceHistory& history() { return history_; }

    // The races that are open; those that are over are saved by themselves.
    Json toJson() const;
    void restore(const Json& json);

  private:
    Refusal getRaceLevels(const Parameters& parameters, Reply& reply);
    Refusal getRaceMachines(const Parameters& parameters, Reply& reply);
    Refusal getRaceInfo(const Parameters& parameters, Reply& reply);
    Refusal playTournament(const Parameters& parameters, Reply& reply);
    Refusal playRace(const Parameters& parameters, Reply& reply);
    Refusal checkNew(const Parameters& parameters, Reply& reply);
    Refusal claimJackpot(const Parameters& parameters, Reply& reply);

    const Machine* raceMachine(std::int64_t id) const;
    std::vector<Race*> openRaces(int type, int machine);
    Race* runningRace(int type, int machine);  // null: none that the player could go on with
    Race* runningLevel(int level);             // the same for a level of the time-limit kind
    Race* findRoom(const std::string& room);
    Chips costOf(const RaceType& type, int level = 0) const;  // to this player: it grows as presents do
    Refusal begin(const RaceType& type, const Machine& machine, int level, double seating, Race*& race);
    Refusal tellEnd(const Machine& machine, const std::string& room, const char* command, Reply& reply);
    void sitDown(Race& race, Reply& reply);
    void answer(Race& race, const Stake& stake, Reply& reply);
    void offerMystery(Race& race, const Send& send);
    void updateRoom(const Send& send);
    void hurry(Race& race);
    bool isOver(const Race& race) const;
    void finish(Race& race, const Send& send);

    World& world_;
    RoomLife& life_;
    RaceHistory history_;
    std::list<Race> races_;  // the seat points at one of them
    std::int64_t started_ = 0;
    double nextUpdate_ = 0;
    WinSize lastWin_ = WinSize::Plain;
    Spin result_;
};

}  // namespace server
