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
class CommandDesk {
  public:
    static constexpr double REPEAT_AFTER = 3;
    static constexpr double TIME_OUT = 30;

    using Done = std::function<void(bool success, const Json& result)>;

    // `standIn` takes the messages that stand in for a missing answer, as if the server had sent them.
    CommandDesk(ServerLink& link, std::function<void(const server::Batch&)> standIn);

    // `done` hears the result before the game does.
    void send(const std::string& zone, const std::string& command, Json parameters = Json::object(),
              Done done = nullptr);

    // It is still to be answered, or nobody has asked.
    bool awaits(std::uint64_t request) const { return request == 0 || open_.contains(request); }
    // The same was asked before, perhaps by a page that has closed meanwhile.
    bool awaits(const std::string& command, const Json& parameters) const;
    // False: the message belongs to a command that has ended already.
    bool accept(const server::Message& message);
    // The game could not read the answer: for the player the command was refused.
    void answerWasUnusable(const server::Message& answer);
    // Everything that came with a command has been handed over.
    void batchEnded();
    void update(double dt);

    // The player is logged in again: whatever was not answered before is asked at once.
    void askAgain();
    // His seat is gone: nothing that he asked there is awaited.
    void forgetRoomLeft();

  private:
    struct Request {
        server::Command command;
        server::CommandTraits traits;
        Done done;
        double age = 0;
        double unheardFor = 0;  // since it was last sent
        bool answerDue = false;
        bool resultDue = true;
    };

    static bool wasNotHeard(const Request& request, const Json& result);
    static bool isAskedAgain(const Request& request, const Json& result);
    Request& open(const std::string& zone, const std::string& command, Json parameters, Done done);
    void sendAgain(Request& request);
    bool acceptLate(const server::Message& message);
    void forget(const std::function<bool(const Request&)>& isOver);
    void giveUp(std::uint64_t number);
    void fail(std::uint64_t number);
    void catchUp();

    ServerLink& link_;
    std::function<void(const server::Batch&)> standIn_;
    std::map<std::uint64_t, Request> open_;
    std::set<std::uint64_t> givenUp_;
    std::uint64_t last_ = 0;
    std::uint64_t catchingUp_ = 0;  // number of the request that waits for the server to speak again
    bool isRoomUnsure_ = false;     // a command of the room being played was given up
};

}  // namespace host
