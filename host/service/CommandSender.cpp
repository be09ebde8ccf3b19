#include "host/service/CommandSender.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "host/HostEvents.h"
#include "host/service/LoginFlow.h"
#include "host/service/MessageDispatcher.h"
#include "host/service/ServerLink.h"

namespace host {

namespace {

using Kind = server::Message::Kind;
using server::CommandTraits;

// Error code of a missing or invalid response. The server's error codes are above 1000.
constexpr int NO_RESPONSE = 1;

// Whether the game handles a timeout itself, as the reels do for spins.
bool hasOwnTimeout(const CommandTraits& command) {
    return command.name == "spin";
}

CommandTraits traitsOf(const std::string& command) {
    if (const auto* known = server::findCommand(command)) return *known;
    engine::Log::error("unknown command \"" + command + "\": add it to server/Commands.cpp");
    return {"", CommandTraits::Query, CommandTraits::Anywhere};
}

}  // namespace

void CommandSender::send(const std::string& zone, const std::string& command, Json parameters,
                         ResultCallback done) {
    link_.send(addRequest(zone, command, std::move(parameters), std::move(done)).command);
}

CommandSender::Request& CommandSender::addRequest(const std::string& zone, const std::string& command,
                                                  Json parameters, ResultCallback done) {
    const CommandTraits traits = traitsOf(command);
    if (traits.scope == CommandTraits::EntersRoom || traits.scope == CommandTraits::LeavesRoom) {
        cancelRoomRequests();
    } else if (traits.effect == CommandTraits::PageQuery) {
        // Replaces older queries, because responses don't contain the parameters of their query.
        cancelIf([&](const Request& older) { return older.traits.name == traits.name && !older.done; });
    }
    const std::uint64_t number = ++lastNumber_;
    Request& request = pending_[number];
    request.command = {zone, command, std::move(parameters), number};
    request.traits = traits;
    request.done = std::move(done);
    return request;
}

// Requests from before the player entered or left a room must not affect the next room: their responses would
// appear on the wrong screen, and a late join would bring the player back. On entry, the server reports
// everything that is pending in the room.
void CommandSender::cancelRoomRequests() {
    needsRoomReentry_ = false;
    cancelIf([](const Request& older) { return older.traits.scope != CommandTraits::Anywhere; });
}

void CommandSender::cancelIf(const std::function<bool(const Request&)>& isOver) {
    std::erase_if(pending_, [&](const auto& entry) {
        if (!isOver(entry.second)) return false;
        abandoned_.insert(entry.first);
        return true;
    });
}

bool CommandSender::isPending(const std::string& command, const Json& parameters) const {
    return std::ranges::any_of(pending_, [&](const auto& entry) {
        const server::Command& pendingCommand = entry.second.command;
        return pendingCommand.name == command && pendingCommand.parameters == parameters;
    });
}

bool CommandSender::accept(const server::Message& message) {
    if (message.request == 0) return true;
    const auto found = pending_.find(message.request);
    if (found == pending_.end()) return acceptLate(message);
    if (message.kind != Kind::CommandResult) return true;
    if (needsLogin(found->second, message.fields)) {
        LoginFlow::sharedInstance().loginLost(found->second.command.zone);
        return false;
    }
    if (needsResend(found->second, message.fields)) return false;
    // The result is the last message of a response, so the command is completed.
    const ResultCallback done = std::move(found->second.done);
    pending_.erase(found);
    if (done) done(engine::jsonValue(message.fields, "success", false), message.fields);
    return true;
}

// Whether the server refused the request because the player is not logged in. It is resent after the next
// log-in.
bool CommandSender::needsLogin(const Request& request, const Json& result) {
    const auto code = static_cast<server::ErrorCode>(engine::jsonValue(result, "code", 0));
    return code == server::ErrorCode::NotLoggedIn && request.traits.name != "login";
}

// Whether a failed query of a page stays pending and is resent. Queries with invalid parameters are not,
// because they would fail again.
bool CommandSender::needsResend(const Request& request, const Json& result) {
    const auto code = static_cast<server::ErrorCode>(engine::jsonValue(result, "code", 0));
    return request.traits.effect == CommandTraits::PageQuery && code != server::ErrorCode::None &&
           code != server::ErrorCode::BadParameter;
}

// Whether to process a message whose request is no longer pending. Changes to the player's record are always
// processed. Of an answered request, all other messages are ignored, so that no effect happens twice; of an
// abandoned request its response, its result, the entry to a room and the players there.
bool CommandSender::acceptLate(const server::Message& message) {
    if (message.kind == Kind::PlayerRecord) return true;
    if (message.name == server::PLAYER_CHIPS) return true;
    if (!abandoned_.contains(message.request)) return false;
    if (message.kind == Kind::CommandResult) {
        abandoned_.erase(message.request);  // resent commands can have several results
        return false;
    }
    const CommandTraits* commandOfResponse = server::findCommand(message.name);
    return !commandOfResponse && !message.name.starts_with("JoinRoom") && message.kind != Kind::RoomPlayer;
}

void CommandSender::rejectResponse(const server::Message& answer) {
    const auto found = pending_.find(answer.request);
    if (found != pending_.end() && found->second.traits.name == answer.name) fail(answer.request);
}

void CommandSender::update(double dt) {
    std::vector<std::uint64_t> timedOut;
    for (auto& [number, request] : pending_) {
        request.age += dt;
        request.sinceSent += dt;
        if (request.age >= TIMEOUT_SECONDS && request.traits.effect != CommandTraits::PageQuery) {
            timedOut.push_back(number);
        } else if (request.sinceSent >= RESEND_SECONDS) {
            resend(request);
        }
    }
    for (const std::uint64_t number : timedOut) timeOut(number);
}

void CommandSender::resend(Request& request) {
    request.sinceSent = 0;
    link_.send(request.command);
}

void CommandSender::resendPending() {
    for (auto& [number, request] : pending_) resend(request);
}

// ---- timeouts -------------------------------------------------------------------------------------------

void CommandSender::timeOut(std::uint64_t number) {
    const auto found = pending_.find(number);
    if (found == pending_.end()) return;
    const CommandTraits traits = found->second.traits;
    if (traits.scope == CommandTraits::InRoom) needsRoomReentry_ = true;
    if (hasOwnTimeout(traits)) {
        pending_.erase(found);
        abandoned_.insert(number);
    } else {
        fail(number);
    }
    requestPlayerRecord();
}

void CommandSender::fail(std::uint64_t number) {
    auto found = pending_.find(number);
    if (found == pending_.end()) return;
    const Request request = std::move(found->second);
    pending_.erase(found);
    abandoned_.insert(number);

    const std::string& command = request.command.name;
    const Json result = {{"command", command},
                         {"success", false},
                         {"code", NO_RESPONSE},
                         {"message", "Oops! Please try again later."}};
    if (request.done) request.done(false, result);
    server::Batch batch{request.command.zone, {}};
    if (request.traits.scope == CommandTraits::EntersRoom) {
        batch.messages.push_back(
            {Kind::Response, "JoinRoomFailedMessage", {{"ErrorMessage", "The room does not exist"}}, 0});
    }
    batch.messages.push_back({Kind::CommandResult, "", result, 0});
    deliver(batch);
}

// Requests the player's record until the server responds. The record, and the state of the room, show the
// effects of commands whose responses were lost.
void CommandSender::requestPlayerRecord() {
    if (pending_.contains(playerRecordRequest_)) return;
    const Request& request =
        addRequest(server::SLOTS_ZONE, "getuserlevel", Json::object(), [this](bool, const Json&) {
            if (std::exchange(needsRoomReentry_, false)) events().post(GameBaseSceneNeedReenterRoom{});
        });
    playerRecordRequest_ = request.command.request;
    link_.send(request.command);
}

}  // namespace host
