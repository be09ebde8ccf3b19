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

using enum HostEventSample::Place;

template <class Event>
std::function<void()> postEvent(const Event& event = {}) {
    return [event] { host::events().post(event); };
}

std::function<void()> followFriend(std::optional<bool> isChipEnough, std::optional<bool> isSpectator,
                                   const std::string& machine) {
    return [=] { post(FollowBuddy{true, {}, isChipEnough, isSpectator, machine + "#1"}); };
}

void postFriendList() {
    post(FollowBuddy{.players = {{"11", "Sophie", "avatar_3.png", "casinofarm"},
                                 {"12", "Maximilian", "avatar_5.png", "casinofarm"},
                                 {"13", "Anna", "avatar_7.png", "slotFarm"},
                                 {"14", "Leo", "avatar_2.png", "casinoegypt"},
                                 {"15", "Mia", "avatar_1.png", "slotAladdin"},
                                 {"16", "Ben", "avatar_4.png", "slotAladdin"},
                                 {"17", "Zoe", "avatar_6.png", "slotAladdin"}}});
}

// Follows a friend to a machine that the player has unlocked, but must download first.
void followWithDownload() {
    constexpr const char* MACHINE = "slotFarm";
    host::SlotsResourcePackManager::sharedInstance().removeResourcePack(MACHINE);
    gameData().getMachineInfoByName(MACHINE)->isUnlock = true;
    followFriend(true, false, MACHINE)();
}

void joinFromProfile() {
    host::WorkflowRedirector::sharedInstance().setJoinRoomDict({{"level", "1"}});
    host::events().post(host::JoinRoomFromProfileMessage{});
}

// Offers the first purchase with a bonus for one minute.
void offerFirstPurchase() {
    constexpr double MINUTE = 60;
    const double now = host::HostContext::get().now();
    host::SessionManager::sharedManager().readPlayerRecord({{"firstPaymentUntil", now + MINUTE}});
    host::events().post(host::AdViewPopupMessage{});
}

// Sends chips from another player at the machine.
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
    host::EntryPoints::sharedInstance().add(host::EntryPoints::SLOTS_BATTLE,
                                            [] { host::RXPromptView::show("Here the battle game begins."); });
}

void removeBattleGame() {
    host::EntryPoints::sharedInstance().remove(host::EntryPoints::SLOTS_BATTLE);
}

void startChristmas() {
    for (const char* setting : {"HostChristmas", "HostFestival"}) Engine::get().store().set(setting, true);
}

void endChristmas() {
    for (const char* setting : {"HostChristmas", "HostFestival"}) Engine::get().store().remove(setting);
}

}  // namespace

const std::vector<HostEventSample>& hostEventSamples() {
    static const std::vector<HostEventSample> samples{
        {"friends play", Lobby, postFriendList},
        {"follow friend", Lobby, followFriend(true, false, "casinofarm")},
        {"follow, fetch", Lobby, followWithDownload},
        {"follow, locked", Lobby, followFriend(true, false, "slotPenguin")},
        {"follow, full", Lobby, followFriend(true, true, "casinofarm")},
        {"follow, poor", Lobby, followFriend(false, true, "casinofarm")},
        {"follow, gone", Lobby, followFriend({}, {}, "")},
        {"join by profile", Lobby, joinFromProfile},
        {"tournaments", Lobby, postEvent<host::SlotsSmallHallScrollToTournament>()},
        {"battle game", Lobby, postEvent<host::SlotsSmallHallScrollToTournament>(), addBattleGame,
         removeBattleGame},
        {"christmas", Lobby, [] {}, startChristmas, endChristmas},
        {"few chips", World, offerFirstPurchase},
        {"lucky star", LobbyMachine, postEvent<host::HallLeaderboardUpdateSelfStar>()},
        {"chips sent", LobbyMachine, sendChips},
        {"festival gift", LobbyMachine, postEvent<host::UpdateFestivalGiftMessage>(), startChristmas,
         endChristmas},
        {"ordered stops", Machine, postEvent(host::SlotsScriptSpinTestMessage{"3,3,7,3,3"})},
        {"other machine", Machine, postEvent(host::TouchBannerInHallMessage{"slotPirate"})},
        {"to the lobby", Machine, postEvent<host::SlotsBackToSmallHall>()},
        {"out of game", Machine, postEvent<host::BackInGameMessage>()},
        {"to the casino", Machine, postEvent<host::BackInSmallHallMessage>()},
    };
    return samples;
}

}  // namespace slots
