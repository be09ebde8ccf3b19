#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "server/GameServer.h"

namespace server {

// A client without user interface: sends commands, advances the clock and collects the messages.
class Client {
  public:
    // With `developer`, outcomes can be forced and no machine is locked.
    explicit Client(Options options = {}, bool developer = true)
        : server_(complete(std::move(options), developer)) {}

    static Client atMachine(int machine, Options options = {}) {
        return Client(AtMachine{machine}, std::move(options));
    }

    std::vector<Batch> wait(double seconds) {
        uptime_ += seconds;
        clock_ += seconds;
        return server_.poll();
    }

    // Changes the device's clock without letting time pass.
    std::vector<Batch> moveClock(double seconds) {
        clock_ += seconds;
        return server_.poll();
    }
    // Simulates a changed clock while the game is closed, when the server can't measure the time that passes.
    std::vector<Batch> moveClockWhileClosed(double seconds) {
        uptime_ += std::max(0.0, seconds);
        return moveClock(seconds);
    }
    double clock() const { return clock_; }

    // Sends a command and returns the messages that arrive at once, in order.
    std::vector<Message> request(const std::string& name, Json parameters = Json::object()) {
        sent_.push_back({SLOTS_ZONE, name, std::move(parameters), sent_.size() + 1});
        return resend(0);
    }

    // Resends the last request, or the one `back` requests earlier.
    std::vector<Message> resend(std::size_t back) {
        server_.send(sent_.at(sent_.size() - 1 - back));
        std::vector<Message> messages;
        for (Batch& batch : server_.poll())
            for (Message& message : batch.messages) messages.push_back(std::move(message));
        return messages;
    }

    // Waits a day first, as the store gives each pack once a day.
    void takePackNextDay(int pack) {
        wait(86400);
        request("purchase", {{"pack", pack}});
    }

    std::vector<Message> spin(const std::string& outcome = "") {
        Json parameters = {{"b", 20}, {"l", 25}, {"hm", 1}};
        if (!outcome.empty()) parameters["test"] = {outcome};
        return request("spin", parameters);
    }

    GameServer& server() { return server_; }
    Chips chips() const { return server_.account().chips; }

  private:
    struct AtMachine {
        int id;
    };
    Client(AtMachine machine, Options options) : Client(std::move(options)) {
        request("login");
        request("playslots", {{"mi", machine.id}});
    }

    Options complete(Options options, bool developer) {
        if (options.assetsRoot.empty()) options.assetsRoot = ASSETS_FOLDER;
        options.now = [this] { return clock_; };
        options.uptime = [this] { return uptime_; };
        options.latency = 0;
        options.developer = developer;
        options.bots = false;
        return options;
    }

    double clock_ = 1'000'000;  // seconds
    double uptime_ = 0;
    std::vector<Command> sent_;
    GameServer server_;
};

inline constexpr int CASINO_FARM = 1, EGYPT = 2, PANDA = 59, FARM = 79;
inline constexpr Chips TOTAL_BET = 500;  // of Client::spin

// Returns a short name of the message for expectations.
inline std::string nameOf(const Message& message) {
    switch (message.kind) {
        case Message::Kind::PlayerRecord:
            return "record";
        case Message::Kind::RoomPlayer:
            return "player";
        case Message::Kind::CommandResult:
            return message.fields["success"] ? "success"
                                             : "refused " + std::to_string(int(message.fields["code"]));
        default:
            return message.name == "UpdateUserInfoVariableMessage" ? "chips" : message.name;
    }
}

inline std::vector<std::string> namesOf(const std::vector<Message>& messages) {
    std::vector<std::string> names;
    for (const Message& message : messages) names.push_back(nameOf(message));
    return names;
}

// Returns the fields of the first message with this short name, null if there is none.
inline Json fieldsOf(const std::vector<Message>& messages, const std::string& name) {
    for (const Message& message : messages)
        if (nameOf(message) == name) return message.fields;
    return nullptr;
}

inline Chips number(const Json& fields, const char* key) {
    return std::stoll(fields.at(key).get<std::string>());
}

}  // namespace server
