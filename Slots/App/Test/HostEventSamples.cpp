#include "Slots/App/Test/HostEventSamples.h"

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/app/EntryPoints.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/scenes/WorkflowRedirector.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/view/RXPromptView.h"

namespace slots {
namespace {

using enum HostOccasion::Place;

template <class Event>
std::function<void()> tells(const Event& event = {}) {
    return [event] { host::events().post(event); };
}

std::function<void()> follows(std::optional<bool> isChipEnough, std::optional<bool> isSpectator,
                              const std::string& machine) {
    return [=] { post(FollowBuddy{true, {}, isChipEnough, isSpectator, machine + "#1"}); };
}

void friendsPlay() {
    post(FollowBuddy{.players = {{"11", "Sophie", "avatar_3.png", "casinofarm"},
                                 {"12", "Maximilian", "avatar_5.png", "casinofarm"},
                                 {"13", "Anna", "avatar_7.png", "slotFarm"},
                                 {"14", "Leo", "avatar_2.png", "casinoegypt"},
                                 {"15", "Mia", "avatar_1.png", "slotAladdin"},
                                 {"16", "Ben", "avatar_4.png", "slotAladdin"},
                                 {"17", "Zoe", "avatar_6.png", "slotAladdin"}}});
}

// His machine is open to the player, too, but has yet to be fetched.
void followAfterDownload() {
    constexpr const char* MACHINE = "slotFarm";
    host::SlotsResourcePackManager::sharedInstance().removeResourcePack(MACHINE);
    gameData().getMachineInfoByName(MACHINE)->isUnlock = true;
    follows(true, false, MACHINE)();
}

void joinFromProfile() {
    host::WorkflowRedirector::sharedInstance().setJoinRoomDict({{"level", "1"}});
    host::events().post(host::JoinRoomFromProfileMessage{});
}

// The offer doubles the first purchase: this player has made none yet, and has a minute for it.
void offerToThePoor() {
    constexpr double MINUTE = 60;
    auto& host = host::HostContext::get();
    host.session().readPlayerRecord({{"firstPaymentUntil", host.now() + MINUTE}});
    host::events().post(host::AdViewPopupMessage{});
}

// By somebody who sits beside the player.
void sendChips() {
    const auto client = host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    const std::string self = host::SessionManager::sharedManager().getPlayerInfo()->getUserId();
    for (const auto& player : client->getGameRoomPlayerList()) {
        if (player.getUserId() == self) continue;
        host::events().post(host::SendChipsInGameMessage{player.getUserId(), self});
        return;
    }
}

void addBattleGame() {
    host::HostContext::get().entries().add(host::ScriptEntries::SLOTS_BATTLE,
                                           [] { host::RXPromptView::show("Here the battle game begins."); });
}

void removeBattleGame() {
    host::HostContext::get().entries().remove(host::ScriptEntries::SLOTS_BATTLE);
}

void beginChristmas() {
    for (const char* setting : {"HostChristmas", "HostFestival"}) Engine::get().store().set(setting, true);
}

void endChristmas() {
    for (const char* setting : {"HostChristmas", "HostFestival"}) Engine::get().store().remove(setting);
}

}  // namespace

const std::vector<HostOccasion>& hostOccasions() {
    static const std::vector<HostOccasion> occasions{
        {"friends play", Lobby, friendsPlay},
        {"follow friend", Lobby, follows(true, false, "casinofarm")},
        {"follow, fetch", Lobby, followAfterDownload},
        {"follow, locked", Lobby, follows(true, false, "slotPenguin")},
        {"follow, full", Lobby, follows(true, true, "casinofarm")},
        {"follow, poor", Lobby, follows(false, true, "casinofarm")},
        {"follow, gone", Lobby, follows({}, {}, "")},
        {"join by profile", Lobby, joinFromProfile},
        {"tournaments", Lobby, tells<host::SlotsSmallHallScrollToTournament>()},
        {"battle game", Lobby, tells<host::SlotsSmallHallScrollToTournament>(), addBattleGame,
         removeBattleGame},
        {"christmas", Lobby, [] {}, beginChristmas, endChristmas},
        {"few chips", World, offerToThePoor},
        {"lucky star", Table, tells<host::HallLeaderboardUpdateSelfStar>()},
        {"chips sent", Table, sendChips},
        {"festival gift", Table, tells<host::UpdateFestivalGiftMessage>(), beginChristmas, endChristmas},
        {"ordered stops", Machine, tells(host::SlotsScriptSpinTestMessage{"3,3,7,3,3"})},
        {"other machine", Machine, tells(host::TouchBannerInHallMessage{"slotPirate"})},
        {"to the lobby", Machine, tells<host::SlotsBackToSmallHall>()},
        {"out of game", Machine, tells<host::BackInGameMessage>()},
        {"to the casino", Machine, tells<host::BackInSmallHallMessage>()},
    };
    return occasions;
}

}  // namespace slots
