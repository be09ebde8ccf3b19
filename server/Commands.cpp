#include "server/Commands.h"

#include <algorithm>

namespace server {

namespace {

using enum CommandTraits::Effect;
using enum CommandTraits::Scope;

constexpr CommandTraits COMMANDS[] = {
    {"serverconfig", Query, Anywhere},  // also before the login
    // {edition}: needed for each zone (part of the server), again after a lost connection.
    {"login", Query, Anywhere},

    // Commands for machine rooms.
    {"playslots", Mutation, EntersRoom},
    {"exitroom", Mutation, LeavesRoom},
    {"spin", Mutation, InRoom},
    {"claimuserjackpot", Mutation, InRoom},
    {"playfreegame", Query, InRoom},
    {"betfreegame", Mutation, InRoom},
    {"setwild", Mutation, InRoom},
    {"leavefreegame", Mutation, InRoom},
    {"playgamea", Mutation, InRoom},
    {"betgamea", Mutation, InRoom},
    {"leavegamea", Mutation, InRoom},
    {"playgameb", Mutation, InRoom},
    {"betgameb", Query, InRoom},
    {"leavegameb", Mutation, InRoom},
    {"getonlineusers", Query, InRoom},
    {"publicmessage", Mutation, InRoom},  // {message}: returned as "PublicMessage"

    // Commands for tournaments.
    {"playrace", Mutation, EntersRoom},
    {"playtournament", Mutation, EntersRoom},
    {"claimjackpot", Mutation, InRoom},
    {"getracelevels", PageQuery, Anywhere},
    {"getracemachines", PageQuery, Anywhere},
    {"getraceinfo", PageQuery, Anywhere},
    {"getracehistory", PageQuery, Anywhere},
    {"getracedetail", PageQuery, Anywhere},
    {"checknew", Query, Anywhere},

    // Other commands.
    {"unlock", Mutation, Anywhere},
    {"getuserlevel", PageQuery, Anywhere},
    {"getjackpotvalues", PageQuery, Anywhere},
    {"bankruptbonus", Mutation, Anywhere},  // {take}: event "BankruptBonusCallbackMessage"
    {"ratereward", Mutation, Anywhere},
    {"taskbonus", Mutation, Anywhere},          // {id}: the same as "ratereward"
    {"specialbonustime", PageQuery, Anywhere},  // event with {time, bonus}
    {"specialbonus", Mutation, Anywhere},       // event "GetSpecialBonusMessage" {time, nbonus}
    {"purchase", Mutation, Anywhere},           // {pack}: index in storePacks()
    {"videowatched", Mutation, Anywhere},       // {kind}: 1 chips, 10 next win x2, 11 experience x2
    {"buygift", Mutation, Anywhere},     // {gift, to}: `to` = list of playId; event "BuyGiftInGameMessage"
    {"dailywheel", Mutation, Anywhere},  // event "DailyWheelCallbackMessage" {index, bonus}
    {"quests", Query, Anywhere},         // player record with today's quests
    {"claimquest", Mutation, Anywhere},  // {quest}: index from 0
    {"festivalgifts", Query, Anywhere},  // event "GetFestivalGiftsMessage"
    {"openfestivalgift", Mutation, Anywhere},  // same event as "festivalgifts"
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
