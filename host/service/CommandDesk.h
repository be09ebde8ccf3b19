#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "host/Types.h"
#include "server/Protocol.h"

namespace host {

class ServerLink;

// Numbers what is sent and sees to it that every command ends. One that is not answered in time, or whose
// connection is lost, fails; whatever answers it afterwards, or a second time, is dropped.
class CommandDesk {
  public:
    static constexpr double TIME_OUT = 30;

    // `fail` hands over the messages that stand in for the missing answer, like any batch of the server.
    CommandDesk(ServerLink& link, std::function<void(const server::Batch&)> fail);

    void send(const std::string& zone, const std::string& command, Json parameters = Json::object());
    // False: the message answers a command that has ended already.
    bool accept(const server::Message& message);
    void update(double dt);
    void connectionLost();

  private:
    struct Request {
        std::string zone;
        std::string command;
        double age = 0;
        bool answered = false;  // its response has come, or none belongs to it
        bool ended = false;     // its result has come
    };

    void fail(const Request& request);

    ServerLink& link_;
    std::function<void(const server::Batch&)> fail_;
    std::map<std::uint64_t, Request> open_;
    std::uint64_t last_ = 0;
};

}  // namespace host
