#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>

#include "engine/base/Json.h"
#include "host/SharedInstance.h"
#include "host/Types.h"
#include "server/Commands.h"
#include "server/Protocol.h"

namespace host {

class ServerLink;

// Sends commands, and resends them with the same number until they are answered. The server executes a
// command that changes something only once for each number, so a lost response only costs time. After 30
// seconds without a response the command times out. The sender then requests the player's record until the
// server responds, and has the room entered again if the command belonged to it.
//
// Queries of a page don't time out: they are resent until they are answered, or replaced by a newer query
// with the same command.
class CommandSender : public SharedInstance<CommandSender> {
  public:
    static constexpr double RESEND_SECONDS = 3;
    static constexpr double TIMEOUT_SECONDS = 30;

    using ResultCallback = std::function<void(bool success, const Json& result)>;

    explicit CommandSender(ServerLink& link) : link_(link) {}

    // Sends a command. `done` receives the result before the game does.
    void send(const std::string& zone, const std::string& command, Json parameters = Json::object(),
              ResultCallback done = nullptr);

    // Whether the same command with the same parameters is pending, even if the page that sent it has closed.
    bool isPending(const std::string& command, const Json& parameters) const;
    // Returns false if the message must be ignored. A result completes its command, unless the command must
    // be resent.
    bool accept(const server::Message& message);
    // Fails the command of a response that the game could not read.
    void rejectResponse(const server::Message& answer);
    void update(double dt);

    // Resends all pending commands at once.
    void resendPending();
    void cancelRoomRequests();

  private:
    struct Request {
        server::Command command;
        server::CommandTraits traits;
        ResultCallback done;
        double age = 0;
        double sinceSent = 0;  // seconds since the last transmission
    };

    static bool needsLogin(const Request& request, const Json& result);
    static bool needsResend(const Request& request, const Json& result);
    Request& addRequest(const std::string& zone, const std::string& command, Json parameters,
                        ResultCallback done);
    void resend(Request& request);
    bool acceptLate(const server::Message& message);
    void cancelIf(const std::function<bool(const Request&)>& isOver);
    void timeOut(std::uint64_t number);
    void fail(std::uint64_t number);
    void requestPlayerRecord();

    ServerLink& link_;
    std::map<std::uint64_t, Request> pending_;
    std::set<std::uint64_t> abandoned_;
    std::uint64_t lastNumber_ = 0;
    // Number of the request that tests whether the server responds again.
    std::uint64_t playerRecordRequest_ = 0;
    // Whether a command for the current room timed out, so that the room must be entered again.
    bool needsRoomReentry_ = false;
};

}  // namespace host
