#include "host/service/CommandDesk.h"

#include <vector>

#include "host/service/ServerLink.h"

namespace host {

namespace {

using Kind = server::Message::Kind;

// Commands that the server answers with a response of the same name; the others end with their result.
bool hasAnswer(const std::string& command) {
    static const std::set<std::string> answered = {"playslots",      "spin",
                                                   "unlock",         "betfreegame",
                                                   "getonlineusers", "playrace",
                                                   "getracelevels",  "getracemachines",
                                                   "getraceinfo",    "playtournament",
                                                   "getracehistory", "getracedetail",
                                                   "checknew",       "leavefreegame",
                                                   "playgamea",      "betgamea",
                                                   "playgameb",      "betgameb",
                                                   "leavegameb",     "claimuserjackpot",
                                                   "getuserlevel",   "getjackpotvalues"};
    return answered.count(command) > 0;
}

bool entersRoom(const std::string& command) {
    return command == "playslots" || command == "playrace" || command == "playtournament";
}

// The reels have a time-out of their own, and a late outcome still matters to them.
bool endsByItself(const std::string& command) {
    return command == "spin";
}

// The room is entered again when the connection is back; until then the entry keeps its time-out.
bool waitsForConnection(const std::string& command) {
    return endsByItself(command) || entersRoom(command);
}

}  // namespace

CommandDesk::CommandDesk(ServerLink& link, std::function<void(const server::Batch&)> standIn)
    : link_(link), standIn_(std::move(standIn)) {}

void CommandDesk::send(const std::string& zone, const std::string& command, Json parameters, Done done) {
    if (entersRoom(command)) forgetRoomLeft(parameters);
    const std::uint64_t number = ++last_;
    Request& request = open_[number] = {zone, command, std::move(done), 0, hasAnswer(command), true};
    // Nobody hears it: it fails with the next tick, as those did that were under way.
    if (!connected_ && !waitsForConnection(command)) request.age = TIME_OUT;
    link_.send({zone, command, std::move(parameters), number});
}

// Only the newest room entry counts; an older one must not throw the player out of the new room. Nor may the
// outcome of a spin show on another machine.
void CommandDesk::forgetRoomLeft(const Json& room) {
    const bool isOther = std::exchange(room_, room) != room;
    std::erase_if(open_, [&](const auto& entry) {
        const std::string& command = entry.second.command;
        if (!entersRoom(command) && !(isOther && command == "spin")) return false;
        givenUp_.insert(entry.first);
        return true;
    });
}

bool CommandDesk::accept(const server::Message& message) {
    if (message.request == 0) return true;
    auto found = open_.find(message.request);
    if (found == open_.end()) return acceptLate(message);
    Request& request = found->second;
    if (message.kind == Kind::CommandResult) {
        if (!request.resultDue) return false;
        request.resultDue = false;
        const bool success = engine::jsonValue(message.fields, "success", false);
        if (!success) request.answerDue = false;  // a refused command gets no answer
        if (const Done done = std::move(request.done)) done(success, message.fields);
        return true;
    }
    if (message.kind != Kind::Response || message.name != request.command) return true;
    if (!request.answerDue) return false;
    request.answerDue = false;
    return true;
}

// What a command did to the player counts however late it is told. Of a command that was given up, only the
// answer is no longer awaited; of one that has been answered, nothing may happen twice.
bool CommandDesk::acceptLate(const server::Message& message) const {
    if (message.kind == Kind::PlayerRecord || message.kind == Kind::RoomPlayer) return true;
    if (message.name == "UpdateUserInfoVariableMessage") return true;
    if (!givenUp_.count(message.request)) return false;
    return message.kind != Kind::CommandResult && !hasAnswer(message.name) &&
           !message.name.starts_with("JoinRoom");
}

void CommandDesk::answerWasUnusable(const server::Message& answer) {
    const auto found = open_.find(answer.request);
    if (found != open_.end() && found->second.command == answer.name) giveUp(answer.request);
}

void CommandDesk::batchEnded() {
    std::erase_if(open_,
                  [](const auto& entry) { return !entry.second.answerDue && !entry.second.resultDue; });
}

void CommandDesk::update(double dt) {
    std::vector<std::uint64_t> late;
    for (auto& [number, request] : open_) {
        request.age += dt;
        if (request.age >= TIME_OUT && !endsByItself(request.command)) late.push_back(number);
    }
    for (std::uint64_t number : late) giveUp(number);
}

void CommandDesk::connectionLost() {
    connected_ = false;
    std::vector<std::uint64_t> lost;
    for (const auto& [number, request] : open_) {
        if (!waitsForConnection(request.command)) lost.push_back(number);
    }
    for (std::uint64_t number : lost) giveUp(number);
}

void CommandDesk::giveUp(std::uint64_t number) {
    auto found = open_.find(number);
    if (found == open_.end()) return;
    const Request request = std::move(found->second);
    open_.erase(found);
    givenUp_.insert(number);

    const Json result = {
        {"command", request.command}, {"success", false}, {"code", NO_ANSWER}, {"message", "no answer"}};
    if (request.done) request.done(false, result);
    server::Batch batch{request.zone, {}};
    if (entersRoom(request.command)) {
        batch.messages.push_back(
            {Kind::Response, "JoinRoomFailedMessage", {{"ErrorMessage", "The room does not exist"}}, 0});
    }
    batch.messages.push_back({Kind::CommandResult, "", result, 0});
    standIn_(batch);
}

}  // namespace host
