#include "server/Commands.h"

#include <algorithm>

namespace server {

namespace {

using enum CommandTraits::Effect;
using enum CommandTraits::Place;
using enum CommandTraits::Answer;

constexpr CommandTraits COMMANDS[] = {
    {"serverconfig", Asks, Anywhere, ResultOnly},  // also before the log-in
    {"login", Asks, Anywhere, ResultOnly},         // {edition}: once a zone, before anything else

    // machine rooms
    {"playslots", Changes, EntersRoom, SameName},
    {"exitroom", Changes, LeavesRoom, ResultOnly},  // series and bonus games wait there
    {"spin", Changes, InRoom, SameName},
    {"claimuserjackpot", Changes, InRoom, SameName},
    {"playfreegame", Asks, InRoom, ResultOnly},
    {"betfreegame", Changes, InRoom, SameName},
    {"setwild", Changes, InRoom, ResultOnly},
    {"leavefreegame", Changes, InRoom, SameName},
    {"playgamea", Changes, InRoom, SameName},
    {"betgamea", Changes, InRoom, SameName},
    {"leavegamea", Changes, InRoom, ResultOnly},
    {"playgameb", Changes, InRoom, SameName},
    {"betgameb", Asks, InRoom, SameName},
    {"leavegameb", Changes, InRoom, SameName},
    {"getonlineusers", Asks, InRoom, SameName},
    {"publicmessage", Changes, InRoom, ResultOnly},  // {message}: comes back as "PublicMessage"

    // tournaments
    {"playrace", Changes, EntersRoom, SameName},
    {"playtournament", Changes, EntersRoom, SameName},
    {"claimjackpot", Changes, InRoom, ResultOnly},
    {"getracelevels", Shows, Anywhere, SameName},
    {"getracemachines", Shows, Anywhere, SameName},
    {"getraceinfo", Shows, Anywhere, SameName},
    {"getracehistory", Shows, Anywhere, SameName},
    {"getracedetail", Shows, Anywhere, SameName},
    {"checknew", Asks, Anywhere, SameName},

    // the player and the halls
    {"unlock", Changes, Anywhere, SameName},
    {"getuserlevel", Shows, Anywhere, SameName},
    {"getjackpotvalues", Shows, Anywhere, SameName},
    {"bankruptbonus", Changes, Anywhere, ResultOnly},  // {take}: event "BankruptBonusCallbackMessage"
    {"ratereward", Changes, Anywhere, ResultOnly},
    {"taskbonus", Changes, Anywhere, ResultOnly},       // {id}: the same as "ratereward"
    {"specialbonustime", Shows, Anywhere, ResultOnly},  // an event with {time, bonus}
    {"specialbonus", Changes, Anywhere, ResultOnly},    // event "GetSpecialBonusMessage" {time, nbonus}
    {"purchase", Changes, Anywhere, ResultOnly},        // {pack}: one of storePacks()
    {"videowatched", Changes, Anywhere, ResultOnly},    // {kind}: 1 chips, 10 next win x2, 11 experience x2
    {"buygift", Changes, Anywhere, ResultOnly},  // {gift, to}: players by seat; event "BuyGiftInGameMessage"
    {"dailywheel", Changes, Anywhere, ResultOnly},        // event "DailyWheelCallbackMessage" {index, bonus}
    {"quests", Asks, Anywhere, ResultOnly},               // the record with today's
    {"claimquest", Changes, Anywhere, ResultOnly},        // {quest}: counted from 0
    {"festivalgifts", Asks, Anywhere, ResultOnly},        // event "GetFestivalGiftsMessage"
    {"openfestivalgift", Changes, Anywhere, ResultOnly},  // the same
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
