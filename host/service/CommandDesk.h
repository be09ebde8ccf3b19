#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>

#include "engine/base/Json.h"
#include "host/Types.h"
#include "server/Protocol.h"

namespace host {

class ServerLink;

// Numbers what is sent and sees to it that every command ends. One that is not answered in time, or whose
// connection is lost, fails, and so does one whose answer nobody can use; whatever answers it afterwards, or
// a second time, is dropped.
class CommandDesk {
  public:
    static constexpr double TIME_OUT = 30;
    static constexpr int NO_ANSWER = 1;  // error code of a command that was given up

    using Done = std::function<void(bool success, const Json& result)>;

    // `standIn` takes the messages that stand in for a missing answer, as if the server had sent them.
    CommandDesk(ServerLink& link, std::function<void(const server::Batch&)> standIn);

    // `done` hears the result before the game does.
    void send(const std::string& zone, const std::string& command, Json parameters = Json::object(),
              Done done = nullptr);

    // False: the message belongs to a command that has ended already.
    bool accept(const server::Message& message);
    // The game could not read the answer: for the player the command was refused.
    void answerWasUnusable(const server::Message& answer);
    // Everything that came with a command has been handed over.
    void batchEnded();
    void update(double dt);
    void connectionLost();
    void connectionBack() { connected_ = true; }

  private:
    struct Request {
        std::string zone;
        std::string command;
        Done done;
        double age = 0;
        bool answerDue = false;
        bool resultDue = true;
    };

    bool acceptLate(const server::Message& message) const;

    void giveUp(std::uint64_t number);
    void forgetRoomLeft(const Json& room);

    ServerLink& link_;
    std::function<void(const server::Batch&)> standIn_;
    std::map<std::uint64_t, Request> open_;
    std::set<std::uint64_t> givenUp_;
    Json room_;  // parameters of the last room entry
    std::uint64_t last_ = 0;
    bool connected_ = true;
};

}  // namespace host
