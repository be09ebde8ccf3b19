#include "Slots/App/Command/SlotsResponseHandler.h"

#include "Slots/App/Command/SlotsResponses.h"
#include "Slots/App/SlotsConfig.h"
#include "host/service/GameServiceClientManager.h"

namespace slots {

namespace {

struct Response {
    const char* name;
    void (*handle)(const Fields&);
    bool needsTable = true;
};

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
    for (const Response& response : RESPONSES) {
        responses_->registerResponseHandler(response.name,
                                            [&response](const std::string&, const engine::Json& table) {
                                                if (table.is_object() || !response.needsTable)
                                                    response.handle(Fields(table));
                                            });
    }
}

void SlotsResponseHandler::unregisterPlayHandlers() {
    for (const Response& response : RESPONSES) responses_->unregisterResponseHandler(response.name);
}

}  // namespace slots
