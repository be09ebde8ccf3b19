#include "server/Commands.h"

#include <algorithm>

namespace server {

namespace {

using enum CommandTraits::Effect;
using enum CommandTraits::Scope;
using enum CommandTraits::Response;

constexpr CommandTraits COMMANDS[] = {
    {"serverconfig", Query, Anywhere, ResultOnly},  // also before the login
    // {edition}: sent before all other commands, once for each zone (part of the server).
    {"login", Query, Anywhere, ResultOnly},

    // Commands for machine rooms.
    {"playslots", Mutation, EntersRoom, SameName},
    {"exitroom", Mutation, LeavesRoom, ResultOnly},  // free spins and bonus games stay pending
    {"spin", Mutation, InRoom, SameName},
    {"claimuserjackpot", Mutation, InRoom, SameName},
    {"playfreegame", Query, InRoom, ResultOnly},
    {"betfreegame", Mutation, InRoom, SameName},
    {"setwild", Mutation, InRoom, ResultOnly},
    {"leavefreegame", Mutation, InRoom, SameName},
    {"playgamea", Mutation, InRoom, SameName},
    {"betgamea", Mutation, InRoom, SameName},
    {"leavegamea", Mutation, InRoom, ResultOnly},
    {"playgameb", Mutation, InRoom, SameName},
    {"betgameb", Query, InRoom, SameName},
    {"leavegameb", Mutation, InRoom, SameName},
    {"getonlineusers", Query, InRoom, SameName},
    {"publicmessage", Mutation, InRoom, ResultOnly},  // {message}: returned as "PublicMessage"

    // Commands for tournaments.
    {"playrace", Mutation, EntersRoom, SameName},
    {"playtournament", Mutation, EntersRoom, SameName},
    {"claimjackpot", Mutation, InRoom, ResultOnly},
    {"getracelevels", PageQuery, Anywhere, SameName},
    {"getracemachines", PageQuery, Anywhere, SameName},
    {"getraceinfo", PageQuery, Anywhere, SameName},
    {"getracehistory", PageQuery, Anywhere, SameName},
    {"getracedetail", PageQuery, Anywhere, SameName},
    {"checknew", Query, Anywhere, SameName},

    // Commands for the player's account and the hall.
    {"unlock", Mutation, Anywhere, SameName},
    {"getuserlevel", PageQuery, Anywhere, SameName},
    {"getjackpotvalues", PageQuery, Anywhere, SameName},
    {"bankruptbonus", Mutation, Anywhere, ResultOnly},  // {take}: event "BankruptBonusCallbackMessage"
    {"ratereward", Mutation, Anywhere, ResultOnly},
    {"taskbonus", Mutation, Anywhere, ResultOnly},          // {id}: the same as "ratereward"
    {"specialbonustime", PageQuery, Anywhere, ResultOnly},  // event with {time, bonus}
    {"specialbonus", Mutation, Anywhere, ResultOnly},       // event "GetSpecialBonusMessage" {time, nbonus}
    {"purchase", Mutation, Anywhere, ResultOnly},           // {pack}: one of storePacks()
    {"videowatched", Mutation, Anywhere, ResultOnly},  // {kind}: 1 chips, 10 next win x2, 11 experience x2
    {"buygift", Mutation, Anywhere, ResultOnly},     // {gift, to}: `to` = seats; event "BuyGiftInGameMessage"
    {"dailywheel", Mutation, Anywhere, ResultOnly},  // event "DailyWheelCallbackMessage" {index, bonus}
    {"quests", Query, Anywhere, ResultOnly},         // player record with today's quests
    {"claimquest", Mutation, Anywhere, ResultOnly},  // {quest}: index from 0
    {"festivalgifts", Query, Anywhere, ResultOnly},  // event "GetFestivalGiftsMessage"
    {"openfestivalgift", Mutation, Anywhere, ResultOnly},  // same event as "festivalgifts"
};

}  // namespace

std::span<const CommandTraits> commands() {
    return COMMANDS;
}

const CommandTraits* findCommand(std::string_view name) {
    const auto found = std::ranges::find(COMMANDS, name, &CommandTraits::name);
    return found == std::end(COMMANDS) ? nullptr : found;
}

}  // namespace server
