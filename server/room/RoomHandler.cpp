/*
 * Answers the commands for sitting down at a machine, leaving it, unlocking it and claiming its
 * personal prize. playSlots() checks access, leaves the old seat, takes the new one and reports
 * pending games; exitRoom() gives the seat up again. An activity can open a locked machine for a
 * while, so exitRoom() asks again whether the machine is open before it decides on the pending
 * games. Progress is stored by machine in state_ and outlasts the seat.
 */
#include "server/room/RoomHandler.h"

#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/room/Activity.h"
#include "server/room/JoinRoomFields.h"

namespace server {

void RoomHandler::addCommands(CommandTable& table) {
    table.add("playslots", this, &RoomHandler::playSlots);
    table.add("exitroom", this, &RoomHandler::exitRoom);
    table.add("unlock", this, &RoomHandler::unlock);
    table.add("claimuserjackpot", this, &RoomHandler::claimUserJackpot);
    table.add("getuserlevel", this, &RoomHandler::getUserLevel);
}

CommandError RoomHandler::playSlots(const Parameters& parameters, Reply& reply) {
    const Machine* machine = state_.catalogue.find(parameters.number("mi", -1));
    if (!machine || !machine->isPlayable || machine->isTournamentRoom())
        return {ErrorCode::BadParameter, "no such machine"};
    // Needed before the access check, because a player who is still in this room may return to it.
    const std::string room = machine->name + "#1";
    // After a lost connection, players can return to their machine even if it is locked by then.
    if (!isOpenNow(*machine) && !state_.canEnter(*machine) && !players_.isIn(room))
        return {ErrorCode::Locked, "this machine is locked"};

    // The seat is untouched up to here, so a refused player keeps the old one.
    state_.leaveSeat(machine);
    state_.seat = Seat{machine, room, state_.account.betRatio()};
    MachineProgress& progress = state_.seatProgress();
    reply.addPlayerUpdate();  // with wins paid by leaveSeat()

    players_.enterRoom(room, {}, reply);
    Json joined = joinRoomFields(room, *machine);
    jackpots_.addFields(*machine, joined);
    reply.room("JoinRoomSucceedMessage", std::move(joined));
    reply.response("playslots", describePendingGames(progress));
    return {};
}

// Compares addresses, so `machine` has to be the catalogue's own object and not a copy. The
// activity ends by the wall clock, which can lock a machine while the player sits at it.
bool RoomHandler::isOpenNow(const Machine& machine) const {
    const auto activity = activityAt(state_.wallClock, state_.catalogue);
    return state_.isUnlocked(machine) || (activity && activity->machine == &machine) || state_.developer;
}

// Pending games let the player enter a locked machine. They are played on "exitroom": if they were kept, the
// machine would stay open.
Chips RoomHandler::playPendingGamesIfLocked() {
    // Returns 0 if there is nothing to play out: no seat, a tournament, or a machine that is open
    // and so keeps its pending games.
    if (!state_.seat || state_.seat->tournament || isOpenNow(*state_.seat->machine)) return 0;
    return state_.seatProgress().playPendingGames(*state_.seat->machine, state_.random);
}

// Needs a seat. Without an open series, `pending` stays at its defaults; otherwise resumeSeries()
// runs before the fields are read, in case it changes the series.
Json RoomHandler::describePendingGames(MachineProgress& progress) {
    const Machine& machine = *state_.seat->machine;
    PendingFreeSpins pending;
    if (progress.series.open) pending = machine.rules->resumeSeries(machine, progress.series, state_.random);
    return {{"b", progress.bonusGames.size()},
            {"f", pending.freeSpins},
            {"fp", progress.series.played},
            {"fm", pending.featureMode},
            {"fsl", pending.featureStrips},
            {"jp", progress.prize.progress},
            {"jt", progress.prize.kind},
            {"sw", progress.series.totalWin},
            {"ve", static_cast<int>(state_.account.doubleExperienceLeft(state_.now))}};
}

CommandError RoomHandler::exitRoom(const Parameters& parameters, Reply& reply) {
    std::string room = parameters.text("room");
    bool otherRoom =
        state_.seat && !room.empty() && room != state_.seat->room && room != state_.seat->machine->name;
    if (otherRoom) return {};  // ignores a late command for an earlier room
    // The pending games need the seat, so they are played before leaveSeat(); the player update
    // follows both and so includes their wins.
    state_.account.credit(playPendingGamesIfLocked());
    state_.leaveSeat();
    reply.addPlayerUpdate();
    players_.leaveRoom();
    return {};
}

CommandError RoomHandler::unlock(const Parameters& parameters, Reply& reply) {
    const Machine* machine = state_.catalogue.find(parameters.number("i", -1));
    if (!machine || machine->status < 1) return {ErrorCode::BadParameter, "no such machine"};
    // Looked up before the check because the answer needs it too; this creates the progress entry
    // if there is none.
    bool& isBought = state_.progress[machine->id].isBought;
    // Asks isUnlocked() and not isOpenNow(): a machine that is open only through the activity
    // still costs gems here.
    if (!state_.isUnlocked(*machine)) {
        if (state_.account.playsThemedWorlds())
            return {ErrorCode::Locked, "gems do not unlock machines in themed worlds"};
        if (state_.account.gems < machine->unlockSpend) return {ErrorCode::NotEnoughGems, "not enough gems"};
        state_.account.addGems(-machine->unlockSpend);
        isBought = true;
        reply.addPlayerUpdate();
    }
    // Stays true when a bought machine is asked for again, and is false for one unlocked without
    // gems.
    const bool isForGems = isBought && !state_.account.playsThemedWorlds();
    reply.response("unlock", {{"i", machine->id}, {"a", isForGems}, {"r", 0}, {"g", isForGems}});
    return {};
}

CommandError RoomHandler::claimUserJackpot(const Parameters&, Reply& reply) {
    if (state_.seat->tournament) return {ErrorCode::InvalidState, "tournaments have no personal prizes"};
    const auto& prize = state_.seat->machine->prize;
    if (!prize) return {ErrorCode::BadParameter, "this machine has no personal prize"};
    PrizeState& state = state_.seatProgress().prize;
    const Chips bonus = prize->payout(state);
    if (bonus == 0) return {ErrorCode::InvalidState, "the personal prize pays nothing yet"};
    state_.account.credit(bonus);
    // Starts the next kind with the other fields at their defaults; with three kinds, 2 is
    // followed by 0. The bonus had to be computed from the old state.
    state = {.kind = (state.kind + 1) % prize->kindCount()};
    reply.addPlayerUpdate();
    reply.response("claimuserjackpot", {{"b", bonus}, {"jt", state.kind}});
    return {};
}

CommandError RoomHandler::getUserLevel(const Parameters&, Reply& reply) {
    enum { OpenToAll = 1 };  // type of an event that opens a machine to all players
    Json activities = Json::array();
    // Lists one activity at most, and none in the hours between two of them.
    if (auto activity = activityAt(state_.wallClock, state_.catalogue))
        activities.push_back({{"i", activity->machine->id},
                              {"t", static_cast<int>(OpenToAll)},
                              {"e", static_cast<std::int64_t>(activity->endsAt)}});
    const Account& account = state_.account;
    reply.addPlayerUpdate();
    reply.response("getuserlevel", {{"el", account.level},
                                    {"es", account.experience},
                                    {"ea", account.experienceNeeded()},
                                    {"sb", state_.betMultiplier()},
                                    {"al", activities},
                                    {"ml", state_.unlockedMachines()}});
    return {};
}

}  // namespace server
