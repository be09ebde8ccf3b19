#include "Slots/App/Command/SlotsResponseHandler.h"

#include "Common/Command/ResponseTable.h"
#include "Slots/App/Command/SlotsResponses.h"
#include "Slots/App/SlotsConfig.h"
#include "host/service/GameServiceClientManager.h"

namespace slots {

namespace {

constexpr Response RESPONSES[] = {
    {"unlock", responses::unlock},
    {"jackpot", responses::jackpot},
    {"bigwin", responses::bigwin},
    {"spin", responses::spin},
    {"betfreegame", responses::betfreegame},
    {"levelup", responses::levelup},
    {"getonlineusers", responses::getonlineusers},
    {"playslots", responses::playslots},
    {"leavefreegame", responses::leavefreegame},
    {"playrace", responses::playrace},
    {"start", responses::start},
    {"order", responses::order},
    {"getracelevels", responses::getracelevels},
    {"getracemachines", responses::getracemachines},
    {"getraceinfo", responses::getraceinfo},
    {"getracehistory", responses::getracehistory},
    {"getracedetail", responses::getracedetail},
    {"playtournament", responses::playtournament},
    {"status", responses::playtournament},
    {"mjackpot", responses::mjackpot},
    {"checknew", responses::checknew},
    {"playgameb", responses::playgameb},
    {"betgameb", responses::betgameb},
    {"leavegameb", responses::leavegameb},
    {"playgamea", responses::playgamea},
    {"betgamea", responses::betgamea},
    {"claimuserjackpot", responses::claimuserjackpot},
    {"getuserlevel", responses::getuserlevel, false},
    {"getjackpotvalues", responses::getjackpotvalues, false},
};

}  // namespace

SlotsResponseHandler::SlotsResponseHandler()
    : responses_(host::GameServiceClientManager::sharedInstance().responseHandlerForName(SlotsAppName)) {}

void SlotsResponseHandler::registerPlayHandlers() {
    registerResponses(*responses_, RESPONSES);
}

void SlotsResponseHandler::unregisterPlayHandlers() {
    unregisterResponses(*responses_, RESPONSES);
}

}  // namespace slots
