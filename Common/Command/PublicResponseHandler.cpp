#include "Common/Command/PublicResponseHandler.h"

#include "Common/Command/ResponseTable.h"
#include "Common/GameLog.h"
#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "host/HostEvents.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"

namespace slots {

namespace {

// Posts a message without data.
template <class M>
void postEmpty(const Fields&) {
    post(M{});
}

// Reads the fields "j1" to "j3", the room's jackpots by level. Rooms may have fewer.
std::map<int, Chips> readJackpots(const Fields& fields) {
    std::map<int, Chips> jackpots;
    for (int level = 1; level <= 3; ++level)
        if (const auto value = fields.chips("j" + std::to_string(level))) jackpots[level] = *value;
    return jackpots;
}

std::vector<std::vector<int>> readStrips(const Fields& fields) {
    std::vector<std::vector<int>> strips;
    for (const std::string& column : fields.texts("strip")) {
        strips.push_back(readIntegers(column));
        if (strips.back().empty()) {
            printGameErrorLog(
                "invalid response JoinRoomSucceedMessage: strip {} is empty or not a list of numbers",
                strips.size());
            return {};
        }
    }
    return strips;
}

void handlePublicMessage(const Fields& fields) {
    post(PublicMessage{fields.text("sender"), fields.text("message"), fields.text("room")});
}

void handleConnectionLostMessage(const Fields& fields) {
    post(ConnectionLostMessage{fields.text("ErrorMessage")});
}

void handleJoinRoomSucceedMessage(const Fields& fields) {
    post(JoinRoomSucceedMessage{fields.text("room"), fields.number("leftTime"), readStrips(fields),
                                readJackpots(fields)});
}

void handleJoinRoomFailedMessage(const Fields& fields) {
    post(JoinRoomFailedMessage{fields.text("ErrorMessage")});
}

void handleUserExitRoomMessage(const Fields& fields) {
    post(UserExitRoomMessage{fields.text("room"), fields.text("uid")});
}

void handleUserEnterRoomMessage(const Fields& fields) {
    post(UserEnterRoomMessage{fields.text("room"), fields.integer("playerId").value_or(0), fields.text("uid"),
                              fields.text("nickname"), fields.text("head"),
                              fields.chips("chips").value_or(0)});
}

void handleUserRemoveRoomMessage(const Fields& fields) {
    post(UserRemoveRoomMessage{fields.text("room")});
}

void handleUpdateRoomMessage(const Fields& fields) {
    post(UpdateRoomMessage{fields.text("room"), fields.chips("blind"), fields.number("left_time"),
                           readJackpots(fields)});
}

void handleUpdateUserInfoVariableMessage(const Fields& fields) {
    post(UpdateUserInfoVariableMessage{fields.text("uid"), fields.text("nickname"), fields.text("head"),
                                       fields.integer("vipLevel"), fields.text("vipDate"),
                                       fields.chips("diamond"), fields.chips("chips")});
}

void handlePlayerToSpectatorMessage(const Fields& fields) {
    const PlayerToSpectatorMessage message{fields.text("room"), fields.integer("playerId").value_or(0),
                                           fields.text("uid")};
    printGameLog("[Public], [转成观察者  playerId:{} userId:{} ]", message.playerId, message.userId);
    post(message);
}

void handleSpectatorToPlayerMessage(const Fields& fields) {
    post(SpectatorToPlayerMessage{fields.text("room"), fields.integer("playerId").value_or(0),
                                  fields.text("uid")});
}

constexpr ResponseEntry RESPONSES[] = {
    {"PublicMessage", handlePublicMessage},
    {"ConnectionLostMessage", handleConnectionLostMessage, false},
    {"ConnectionStartRetryMessage", postEmpty<ConnectionStartRetryMessage>, false},
    {"ConnectionResumeMessage", postEmpty<ConnectionResumeMessage>, false},
    {"BadNetworkingMessage", postEmpty<BadNetworkingMessage>, false},
    {"NetworkingTurnGoodMessage", postEmpty<NetworkingTurnGoodMessage>, false},
    {"JoinRoomSucceedMessage", handleJoinRoomSucceedMessage},
    {"JoinRoomFailedMessage", handleJoinRoomFailedMessage, false},
    {"UserExitRoomMessage", handleUserExitRoomMessage, true,
     "[Public], [用户离开  handleUserExitRoomMessage ]"},
    {"UserEnterRoomMessage", handleUserEnterRoomMessage, true,
     "[Public], [用户加入  handleUserEnterRoomMessage ]"},
    {"UserRemoveRoomMessage", handleUserRemoveRoomMessage, true,
     "[Public], [房间移除  handleUserRemoveRoomMessage ]"},
    {"UpdateRoomMessage", handleUpdateRoomMessage, true, "[Public], [房间更新  handleUpdateRoomMessage ]"},
    {"UpdateUserInfoVariableMessage", handleUpdateUserInfoVariableMessage, true,
     "[Public], [房间用户更新  handleUpdateUserInfoVariableMessage ]"},
    {"PlayerToSpectatorMessage", handlePlayerToSpectatorMessage},
    {"PlayerToSpectatorErrorMessage", postEmpty<PlayerToSpectatorErrorMessage>, false},
    {"SpectatorToPlayerMessage", handleSpectatorToPlayerMessage},
    {"SpectatorToPlayerErrorMessage", postEmpty<SpectatorToPlayerErrorMessage>, false},
};

}  // namespace

PublicResponseHandler::PublicResponseHandler(const std::string& clientName)
    : responses_(host::GameServiceClientManager::sharedInstance().responseHandlerForName(clientName)) {}

void PublicResponseHandler::registerHandlers() {
    registerResponses(*responses_, RESPONSES);
    listenToHost();
}

void PublicResponseHandler::unregisterHandlers() {
    hostEvents_.clear();
    unregisterResponses(*responses_, RESPONSES);
}

void PublicResponseHandler::listenToHost() {
    auto& events = host::events();
    hostEvents_.clear();
    hostEvents_.push_back(events.on<host::BuyGiftInGameMessage>([](const auto& event) {
        post(BuyGiftInGameMessage{event.fromId, event.toIdList, event.giftId});
    }));
    hostEvents_.push_back(events.on<host::SendChipsInGameMessage>([](const auto& event) {
        post(SendChipsInGameMessage{event.senderId, event.userId});
    }));
    hostEvents_.push_back(events.on<host::TouchEventIdleNotification>([](const auto& event) {
        if (event.idle) post(GameBecomeIdleMessage{});
    }));
    hostEvents_.push_back(events.on<host::UserSpinExchangeCallbackMessage>(
        [](const auto&) { post(UserSpinExchangeMessage{}); }));
    hostEvents_.push_back(events.on<host::LuckySpinCallbackMessage>(
        [](const auto& event) { post(LuckySpinMessage{event.remainNumber}); }));
    hostEvents_.push_back(events.on<host::BankruptBonusCallbackMessage>([](const auto& event) {
        host::SessionManager::sharedManager().setBrokeRemainCount(event.remainTimes);
        post(BankruptBonusMessage{event.isGet, event.bonus, event.count, event.remainTimes});
    }));
}

}  // namespace slots
