#include "host/service/CommonCommand.h"

#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/service/CommandDesk.h"
#include "host/service/ServiceClient.h"
#include "host/session/GameHallChallengeListManager.h"
#include "host/session/SessionManager.h"

namespace host {

void CommonCommand::bankruptBonus(const engine::Ref<ServiceClient>& client, bool take) {
    if (!client) return;
    const auto done = [](bool success, const Json&) {
        if (success) return;  // the server's own event tells whether there is one
        BankruptBonusCallbackMessage refused;
        refused.remainTimes = HostContext::get().session().getBrokeRemainCount();
        events().post(refused);
    };
    HostContext::get().commands().send(client->name(), "bankruptbonus", {{"take", take}}, done);
}

void CommonCommand::rateReward(const engine::Ref<ServiceClient>& client) {
    if (!client) return;
    const auto done = [](bool success, const Json&) {
        if (success) GameHallChallengeListManager::sharedInstance().ratingRewarded();
    };
    HostContext::get().commands().send(client->name(), "ratereward", Json::object(), done);
}

void CommonCommand::getLevels(const engine::Ref<ServiceClient>&) {}    // of table games
void CommonCommand::getRacetime(const engine::Ref<ServiceClient>&) {}  // of table games

void CommonCommand::requestGameResource(const engine::Ref<ServiceClient>&, const std::string&) {
    HostContext::get().nextFrame([] { events().post(RequestGameResourceMessage{}); });
}

void CommonCommand::getNewAds(const engine::Ref<ServiceClient>&) {
    HostContext::get().nextFrame([] { events().post(GetAdsSuccessMessage{}); });
}

}  // namespace host
