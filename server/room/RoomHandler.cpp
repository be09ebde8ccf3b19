#include "server/room/RoomHandler.h"

#include <algorithm>

#include "server/machine/MachineRules.h"
#include "server/room/Activity.h"
#include "server/room/JoinRoomFields.h"

namespace server {

void RoomDesk::addCommands(CommandTable& table) {
    table.add("playslots", this, &RoomDesk::playSlots);
    table.add("exitroom", this, &RoomDesk::exitRoom);
    table.add("unlock", this, &RoomDesk::unlock);
    table.add("claimuserjackpot", this, &RoomDesk::claimUserJackpot);
    table.add("getuserlevel", this, &RoomDesk::getUserLevel);
}

Refusal RoomDesk::playSlots(const Parameters& parameters, Reply& reply) {
    const Machine* machine = world_.catalogue.find(parameters.number("mi", -1));
    if (!machine || !machine->playable || machine->isTournamentRoom())
        return {Error::BadParameter, "no such machine"};
    if (!letsIn(*machine)) return {Error::Locked, "this machine is locked"};
    comesFrom_ = machine;

    world_.leaveSeat(machine);
    world_.seat = Seat{machine, machine->name + "#1", world_.account.betRatio()};
    Progress& progress = world_.seatProgress();
    reply.playerChanged();  // whatever was missed before, the new screen begins with the right chips

    life_.enterRoom(world_.seat->room, {}, reply);
    Json joined = welcome(world_.seat->room, *machine);
    jackpots_.describe(*machine, joined);
    reply.room("JoinRoomSucceedMessage", std::move(joined));
    reply.answer("playslots", waitingFor(progress));
    return {};
}

bool RoomDesk::isOpen(const Machine& machine) const {
    const auto activity = activityAt(world_.clock, world_.catalogue);
    return world_.isOpen(machine) || (activity && activity->machine == &machine) || world_.developer;
}

bool RoomDesk::letsIn(const Machine& machine) const {
    return isOpen(machine) || world_.unlocked(machine) || comesFrom_ == &machine;
}

// What waits in a locked machine lets the player in once. It would stay open for ever to who always leaves
// free spins there.
Chips RoomDesk::playOutInLockedMachine() {
    if (!world_.seat || world_.seat->race || isOpen(*world_.seat->machine)) return 0;
    return world_.seatProgress().playOut(*world_.seat->machine, world_.random);
}

Json RoomDesk::waitingFor(Progress& progress) {
    const Machine& machine = *world_.seat->machine;
    WaitingSeries waiting;
    if (progress.series.open) waiting = machine.rules->comeBack(machine, progress.series, world_.random);
    return {{"b", progress.bonusGames.size()},
            {"f", waiting.freeSpins},
            {"fp", progress.series.played},
            {"fm", waiting.featureMode},
            {"fsl", waiting.featureStrips},
            {"jp", progress.prize.progress},
            {"jt", progress.prize.kind},
            {"sw", progress.series.pot},
            {"ve", static_cast<int>(world_.account.doubleExperienceLeft(world_.now))}};
}

Refusal RoomDesk::exitRoom(const Parameters& parameters, Reply& reply) {
    std::string room = parameters.text("room");
    bool otherRoom =
        world_.seat && !room.empty() && room != world_.seat->room && room != world_.seat->machine->name;
    if (otherRoom) return {};  // the farewell to an older room must not end the new one
    world_.account.credit(playOutInLockedMachine());
    world_.leaveSeat();
    reply.playerChanged();  // he may not have heard of what he has paid on entering
    comesFrom_ = nullptr;
    life_.leaveRoom();
    return {};
}

Refusal RoomDesk::unlock(const Parameters& parameters, Reply& reply) {
    const Machine* machine = world_.catalogue.find(parameters.number("i", -1));
    if (!machine || machine->status < 1) return {Error::BadParameter, "no such machine"};
    bool& isBought = world_.progress[machine->id].opened;
    if (!world_.isOpen(*machine)) {
        if (world_.account.playsWorlds())
            return {Error::Locked, "themed worlds open by level and tier, not for gems"};
        if (world_.account.gems < machine->unlockSpend) return {Error::NotEnoughGems, "not enough gems"};
        world_.account.addGems(-machine->unlockSpend);
        isBought = true;
        reply.playerChanged();
    }
    const bool isForGems = isBought && !world_.account.playsWorlds();
    reply.answer("unlock", {{"i", machine->id}, {"a", isForGems}, {"r", 0}, {"g", isForGems}});
    return {};
}

Refusal RoomDesk::claimUserJackpot(const Parameters&, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    if (world_.seat->race) return {Error::WrongOrder, "nothing grows in tournaments"};
    const auto& prize = world_.seat->machine->prize;
    if (!prize) return {Error::BadParameter, "nothing grows here"};
    PrizeState& state = world_.seatProgress().prize;
    const Chips bonus = prize->worth(state);
    if (bonus == 0) return {Error::WrongOrder, "there is nothing to claim yet"};
    world_.account.credit(bonus);
    state = {.kind = (state.kind + 1) % prize->kinds()};
    reply.playerChanged();
    reply.answer("claimuserjackpot", {{"b", bonus}, {"jt", state.kind}});
    return {};
}

Refusal RoomDesk::getUserLevel(const Parameters&, Reply& reply) {
    enum { OpenToAll = 1 };  // kinds of activity that the client knows
    Json activities = Json::array();
    if (auto activity = activityAt(world_.clock, world_.catalogue))
        activities.push_back({{"i", activity->machine->id},
                              {"t", static_cast<int>(OpenToAll)},
                              {"e", static_cast<std::int64_t>(activity->endsAt)}});
    const Account& account = world_.account;
    reply.playerChanged();
    reply.answer("getuserlevel", {{"el", account.level},
                                  {"es", account.experience},
                                  {"ea", account.experienceNeeded()},
                                  {"sb", world_.betMultiple()},
                                  {"al", activities},
                                  {"ml", world_.unlockedMachines()}});
    return {};
}

}  // namespace server
