#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>

#include "engine/base/Json.h"
#include "host/Types.h"
#include "server/Commands.h"
#include "server/Protocol.h"

namespace host {

class ServerLink;

// Numbers what is sent and sees to it that every command ends. One that is not answered is sent again with
// the same number, which the server carries out once, so that nobody notices a lost answer. When nothing has
// come for half a minute, the command fails; as soon as the server speaks again, the player's record is asked
// for, and the room is entered anew if the command belonged to it.
//
// A question of a page doesn't fail: it is asked until it is answered, or until the next page asks the same.
class CommandSender {
  public:
    static constexpr double RESEND_SECONDS = 3;
    static constexpr double TIMEOUT_SECONDS = 30;

    using ResultCallback = std::function<void(bool success, const Json& result)>;

    // `deliver` takes the messages that stand in for a missing answer, as if the server had sent them.
    CommandSender(ServerLink& link, std::function<void(const server::Batch&)> deliver);

    // `done` hears the result before the game does.
    void send(const std::string& zone, const std::string& command, Json parameters = Json::object(),
              ResultCallback done = nullptr);

    // It is still to be answered, or nobody has asked.
    bool isPending(std::uint64_t request) const { return request == 0 || pending_.contains(request); }
    // The same was asked before, perhaps by a page that has closed meanwhile.
    bool isPending(const std::string& command, const Json& parameters) const;
    // False: the message belongs to a command that has ended already.
    bool accept(const server::Message& message);
    // The game could not read the answer: for the player the command was refused.
    void rejectResponse(const server::Message& answer);
    // Everything that came with a command has been handed over.
    void removeCompleted();
    void update(double dt);

    // The player is logged in again: whatever was not answered before is asked at once.
    void resendPending();
    // His seat is gone: nothing that he asked there is awaited.
    void cancelRoomRequests();

  private:
    struct Request {
        server::Command command;
        server::CommandTraits traits;
        ResultCallback done;
        double age = 0;
        double sinceSent = 0;  // since it was last sent
        bool awaitsResponse = false;
        bool awaitsResult = true;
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
    std::function<void(const server::Batch&)> deliver_;
    std::map<std::uint64_t, Request> pending_;
    std::set<std::uint64_t> abandoned_;
    std::uint64_t lastNumber_ = 0;
    std::uint64_t playerRecordRequest_ = 0;  // number of the request that waits for the server to speak again
    bool needsRoomReentry_ = false;          // a command of the room being played was given up
};

}  // namespace host
