/*
 * Carries out the commands around a player's seat: entering a machine, leaving it, unlocking it,
 * claiming its ripe crop and reading the level. The handlers share world_, where playSlots() puts
 * the seat that exitRoom() clears and claimUserJackpot() needs. A refusal is returned before the
 * seat or the account is touched. Progress is kept by machine and not by seat, so an unfinished
 * series is found again at the next entry.
 */
#include "server/room/RoomDesk.h"

#include <algorithm>

#include "server/machine/Crop.h"
#include "server/machine/MachineRules.h"

namespace server {

namespace {

constexpr int TOURNAMENT_ROOM = 0;
constexpr int STICKY_TYPE = 2, LION_TYPE = 4;  // their reels show strips, which the room brings

// Gives one text per strip, with the symbols joined by commas: 3, 1, 4 becomes "3,1,4".
Json stripTexts(const Machine& machine) {
    Json texts = Json::array();
    for (const auto& strip : machine.strips) {
        std::string text;
        for (int symbol : strip) text += (text.empty() ? "" : ",") + std::to_string(symbol);
        texts.push_back(text);
    }
    return texts;
}

}  // namespace

void RoomDesk::enter(CommandTable& table) {
    using enum CommandTable::Effect;
    table.add("playslots", Changes, this, &RoomDesk::playSlots);
    table.add("exitroom", Changes, this, &RoomDesk::exitRoom);
    table.add("unlock", Changes, this, &RoomDesk::unlock);
    table.add("claimuserjackpot", Changes, this, &RoomDesk::claimUserJackpot);
    table.add("getuserlevel", Asks, this, &RoomDesk::getUserLevel);
}

Refusal RoomDesk::playSlots(const Parameters& parameters, Reply& reply) {
    const Machine* machine = world_.catalogue.find(parameters.number("mi", -1));
    if (machine && machine->id == TOURNAMENT_ROOM) machine = nullptr;  // it is entered by "playrace" only
    // The client looks for these words; without them its loading picture stays.
    if (!machine || !machine->playable || !rulesOfType(machine->type))
        return {Error::BadParameter, "The room does not exist"};
    if (!world_.developer && !world_.unlocked(*machine))
        return {Error::Locked, "The room does not exist for you yet"};

    // Has to be compared before the seat is replaced below. Entering the same machine again
    // outside a tournament leaves this false, so fill() is skipped and only introduce() runs.
    bool newRoom = !world_.seat || world_.seat->machine != machine || world_.seat->race;
    world_.settleDoubleUp();
    world_.seat = Seat{machine, machine->name + "#1", world_.account.betRatio()};
    Progress& progress = world_.seatProgress();
    // Comes before reenter() and pendingState(), so that a series without spins left is paid and
    // cleared before the client is told what is pending.
    collectForgottenPot(progress.series, reply);
    if (progress.series.left > 0)
        rulesOfType(machine->type)->reenter(*machine, progress.series, world_.random);

    if (newRoom) life_.fill();
    life_.introduce(reply);
    Json joined = {{"room", world_.seat->room}};
    jackpots_.describe(*machine, joined);
    if (machine->type == STICKY_TYPE || machine->type == LION_TYPE) joined["strip"] = stripTexts(*machine);
    reply.room("JoinRoomSucceedMessage", joined);
    reply.answer("playslots", pendingState());
    return {};
}

// Pays a series that is open but has no spins left. The reset makes this happen once: a pot of
// 5000 is credited now, and the next entry finds a fresh series.
void RoomDesk::collectForgottenPot(Series& series, Reply& reply) {
    if (!series.open || series.left > 0) return;
    // Every spin was played, but the player went before the payout.
    world_.account.credit(series.pot);
    series = {};
    reply.playerChanged();
}

// Expects a seat and an existing progress entry for its machine; at() throws without the entry.
Json RoomDesk::pendingState() const {
    const Progress& progress = world_.progress.at(world_.seat->machine->id);
    return {{"b", progress.bonusGames.size()},
            {"f", progress.series.left},
            {"fm", 0},
            {"fsl", Json::array()},
            {"jp", progress.crop},
            {"jt", progress.cropKind},
            {"sw", progress.series.pot},
            {"ve", static_cast<int>(world_.account.doubleExperienceLeft(world_.now))}};
}

Refusal RoomDesk::exitRoom(const Parameters& parameters, Reply& reply) {
    std::string room = parameters.text("room");
    // The current room goes by its full name or the machine's name. At "X#1", the texts "X#1" and
    // "X" and an empty one leave the room, while "Y#1" is ignored.
    bool otherRoom =
        world_.seat && !room.empty() && room != world_.seat->room && room != world_.seat->machine->name;
    if (otherRoom) return {};  // the farewell to an older room must not end the new one
    // Read first, since settling is what ends an open game.
    if (world_.doubleUp.open) reply.playerChanged();
    world_.settleDoubleUp();
    world_.seat.reset();
    life_.clear();
    return {};
}

Refusal RoomDesk::unlock(const Parameters& parameters, Reply& reply) {
    const Machine* machine = world_.catalogue.find(parameters.number("i", -1));
    if (!machine || machine->status < 1) return {Error::BadParameter, "no such machine"};
    auto edition = static_cast<int>(parameters.number("ct", 0));
    // An edition above 0 of a machine with a VIP level is judged by VIP level alone: with VIP 2
    // where 3 is needed, the player pays gems however high the account level is.
    bool byTier = edition > 0 && machine->vipLevel > 0;
    bool free = byTier ? world_.account.vipLevel >= machine->vipLevel
                       : world_.account.level >= world_.unlockLevel(*machine, edition);
    // A machine bought earlier is not charged again, but the answer still marks it as paid for, as
    // that depends on `free` alone.
    if (!free && !world_.progress[machine->id].bought) {
        if (world_.account.gems < machine->unlockSpend) return {Error::NotEnoughGems, "not enough gems"};
        world_.account.addGems(-machine->unlockSpend);
        world_.progress[machine->id].bought = true;
        reply.playerChanged();
    }
    reply.answer("unlock", {{"i", machine->id}, {"a", !free}, {"r", 0}, {"g", !free}});
    return {};
}

Refusal RoomDesk::claimUserJackpot(const Parameters& parameters, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    if (world_.seat->race) return {Error::WrongOrder, "nothing grows in tournaments"};
    Progress& progress = world_.seatProgress();
    bool map = parameters.number("t").has_value();
    if (map || !world_.seat->machine->crop) return {Error::BadParameter, "nothing grows here"};
    if (progress.crop < crop::RIPE) return {Error::WrongOrder, "the crop is not ripe"};

    // Worked out before the reset, because it depends on the stakes and the kind that change next.
    Chips bonus = crop::worth(progress.cropStakes, progress.cropKind);
    world_.account.credit(bonus);
    progress.crop = 0;
    progress.cropStakes = 0;
    // Goes round the kinds: with three of them, 0, 1, 2 and then 0 again. The answer carries the
    // new kind, not the one just paid.
    progress.cropKind = (progress.cropKind + 1) % crop::KINDS;
    reply.playerChanged();
    reply.answer("claimuserjackpot", {{"b", bonus}, {"jt", progress.cropKind}});
    return {};
}

Refusal RoomDesk::getUserLevel(const Parameters&, Reply& reply) {
    Json machines = Json::array();
    for (const Machine& machine : world_.catalogue.machines()) {
        if (machine.status < 1 || machine.id == 0 || !world_.unlocked(machine)) continue;
        auto found = world_.progress.find(machine.id);
        // Uses find() so that a mere query adds no progress entry; an unplayed machine reports the
        // defaults.
        const Progress progress = found == world_.progress.end() ? Progress() : found->second;
        machines.push_back({{"mi", machine.id},
                            {"fn", progress.series.left},
                            {"jt", progress.cropKind},
                            {"jp", progress.crop}});
    }
    const Account& account = world_.account;
    reply.playerRecord();
    reply.answer("getuserlevel", {{"el", account.level},
                                  {"es", account.experience},
                                  {"ea", account.experienceNeeded()},
                                  {"sb", account.betRatio()},
                                  {"al", Json::array()},
                                  {"ml", machines}});
    return {};
}

}  // namespace server
