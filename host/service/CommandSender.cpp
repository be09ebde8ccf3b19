#include "host/service/CommandSender.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/service/LoginFlow.h"
#include "host/service/ServerLink.h"

namespace host {

namespace {

using Kind = server::Message::Kind;
using server::CommandTraits;

// Server errors begin at 1000.
constexpr int NO_ANSWER = 1;

// The reels have a time-out of their own.
bool endsByItself(const CommandTraits& command) {
    return command.name == "spin";
}

CommandTraits traitsOf(const std::string& command) {
    if (const auto* known = server::findCommand(command)) return *known;
    engine::Log::error("The server knows no command " + command);
    return {"", CommandTraits::Asks, CommandTraits::Anywhere, CommandTraits::ResultOnly};
}

}  // namespace

CommandDesk::CommandDesk(ServerLink& link, std::function<void(const server::Batch&)> standIn)
    : link_(link), standIn_(std::move(standIn)) {}

void CommandDesk::send(const std::string& zone, const std::string& command, Json parameters, Done done) {
    link_.send(open(zone, command, std::move(parameters), std::move(done)).command);
}

CommandDesk::Request& CommandDesk::open(const std::string& zone, const std::string& command, Json parameters,
                                        Done done) {
    const CommandTraits traits = traitsOf(command);
    if (traits.place == CommandTraits::EntersRoom || traits.place == CommandTraits::LeavesRoom) {
        forgetRoomLeft();
    } else if (traits.effect == CommandTraits::Shows) {
        // The answer doesn't say what was asked.
        forget([&](const Request& older) { return older.traits.name == traits.name && !older.done; });
    }
    const std::uint64_t number = ++last_;
    Request& request = open_[number];
    request.command = {zone, command, std::move(parameters), number};
    request.traits = traits;
    request.done = std::move(done);
    request.answerDue = traits.answer == CommandTraits::SameName;
    return request;
}

// Who enters a room begins afresh: it tells what waits there, and answers to what was asked before would show
// on the wrong screen. Who leaves before he was let in doesn't enter any more.
void CommandDesk::forgetRoomLeft() {
    isRoomUnsure_ = false;
    forget([](const Request& older) { return older.traits.place != CommandTraits::Anywhere; });
}

void CommandDesk::forget(const std::function<bool(const Request&)>& isOver) {
    std::erase_if(open_, [&](const auto& entry) {
        if (!isOver(entry.second)) return false;
        givenUp_.insert(entry.first);
        return true;
    });
}

bool CommandDesk::awaits(const std::string& command, const Json& parameters) const {
    return std::ranges::any_of(open_, [&](const auto& entry) {
        const server::Command& asked = entry.second.command;
        return asked.name == command && asked.parameters == parameters;
    });
}

bool CommandDesk::accept(const server::Message& message) {
    if (message.request == 0) return true;
    auto found = open_.find(message.request);
    if (found == open_.end()) return acceptLate(message);
    Request& request = found->second;
    if (message.kind == Kind::CommandResult) {
        if (wasNotHeard(request, message.fields)) {
            HostContext::get().logins().wasForgotten(request.command.zone);
            return false;
        }
        if (isAskedAgain(request, message.fields)) return false;
        if (!std::exchange(request.resultDue, false)) return false;
        const bool success = engine::jsonValue(message.fields, "success", false);
        if (!success) request.answerDue = false;  // a refused command gets no answer
        if (const Done done = std::move(request.done)) done(success, message.fields);
        return true;
    }
    if (message.kind != Kind::Response || message.name != request.traits.name) return true;
    return std::exchange(request.answerDue, false);
}

// The connection was lost; as soon as the player is logged in again, it is asked once more.
bool CommandDesk::wasNotHeard(const Request& request, const Json& result) {
    const auto code = static_cast<server::Error>(engine::jsonValue(result, "code", 0));
    return code == server::Error::NotLoggedIn && request.traits.name != "login";
}

// The page waits on. There is no use in asking for what there isn't.
bool CommandDesk::isAskedAgain(const Request& request, const Json& result) {
    const auto code = static_cast<server::Error>(engine::jsonValue(result, "code", 0));
    return request.traits.effect == CommandTraits::Shows && code != server::Error::None &&
           code != server::Error::BadParameter;
}

// What a command did to the player counts however late it is told. Of a command that was given up, only the
// answer is no longer awaited; of one that has been answered, nothing may happen twice.
bool CommandDesk::acceptLate(const server::Message& message) {
    if (message.kind == Kind::PlayerRecord) return true;
    if (message.name == server::PLAYER_CHIPS) return true;
    if (!givenUp_.contains(message.request)) return false;
    if (message.kind == Kind::CommandResult) {
        givenUp_.erase(message.request);  // it may have been asked, and be answered, several times
        return false;
    }
    const CommandTraits* answered = server::findCommand(message.name);
    return !answered && !message.name.starts_with("JoinRoom");
}

void CommandDesk::answerWasUnusable(const server::Message& answer) {
    const auto found = open_.find(answer.request);
    if (found != open_.end() && found->second.traits.name == answer.name) fail(answer.request);
}

void CommandDesk::batchEnded() {
    std::erase_if(open_,
                  [](const auto& entry) { return !entry.second.answerDue && !entry.second.resultDue; });
}

void CommandDesk::update(double dt) {
    std::vector<std::uint64_t> late;
    for (auto& [number, request] : open_) {
        request.age += dt;
        request.unheardFor += dt;
        if (request.age >= TIME_OUT && request.traits.effect != CommandTraits::Shows) {
            late.push_back(number);
        } else if (request.unheardFor >= REPEAT_AFTER) {
            sendAgain(request);
        }
    }
    for (const std::uint64_t number : late) giveUp(number);
}

void CommandDesk::sendAgain(Request& request) {
    request.unheardFor = 0;
    link_.send(request.command);
}

void CommandDesk::askAgain() {
    for (auto& [number, request] : open_) sendAgain(request);
}

// ---- commands without an answer --------------------------------------------------------------------------

void CommandDesk::giveUp(std::uint64_t number) {
    const auto found = open_.find(number);
    if (found == open_.end()) return;
    const CommandTraits traits = found->second.traits;
    if (traits.place == CommandTraits::InRoom) isRoomUnsure_ = true;
    if (endsByItself(traits)) {
        open_.erase(found);
        givenUp_.insert(number);
    } else {
        fail(number);
    }
    catchUp();
}

void CommandDesk::fail(std::uint64_t number) {
    auto found = open_.find(number);
    if (found == open_.end()) return;
    const Request request = std::move(found->second);
    open_.erase(found);
    givenUp_.insert(number);

    const std::string& command = request.command.name;
    const Json result = {{"command", command},
                         {"success", false},
                         {"code", NO_ANSWER},
                         {"message", "Oops! Please try again later."}};
    if (request.done) request.done(false, result);
    server::Batch batch{request.command.zone, {}};
    if (request.traits.place == CommandTraits::EntersRoom) {
        batch.messages.push_back(
            {Kind::Response, "JoinRoomFailedMessage", {{"ErrorMessage", "The room does not exist"}}, 0});
    }
    batch.messages.push_back({Kind::CommandResult, "", result, 0});
    standIn_(batch);
}

// Asks for the player until the server answers. What a command that was given up has done shows in his
// record, and in what waits for him in the room.
void CommandDesk::catchUp() {
    if (open_.contains(catchingUp_)) return;
    const Request& request =
        open(server::SLOTS_ZONE, "getuserlevel", Json::object(), [this](bool, const Json&) {
            if (std::exchange(isRoomUnsure_, false)) events().post(GameBaseSceneNeedReenterRoom{});
        });
    catchingUp_ = request.command.request;
    link_.send(request.command);
}

}  // namespace host
