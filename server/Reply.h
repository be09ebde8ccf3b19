#pragma once

#include <array>
#include <string>
#include <vector>

#include "server/Account.h"
#include "server/Protocol.h"

namespace server {

// Reason why a command failed; false if it succeeded.
struct CommandError {
    ErrorCode code = ErrorCode::None;
    std::string text;

    explicit operator bool() const { return code != ErrorCode::None; }
};

// Collects the messages that a command or the events of a tick cause, and sorts them into the order that the
// client relies on: chips before the response that delays their display, the response before level-ups, the
// result last.
class Reply {
  public:
    explicit Reply(std::uint64_t request = 0) : request_(request) {}

    // Number of the answered request. Later requests have higher numbers.
    std::uint64_t request() const { return request_; }

    // Adds the player's record and chips, with their values at the time of takeBatch().
    void addPlayerUpdate() { hasPlayerUpdate_ = hasPlayerRecord_ = true; }

    // Adds the player's record without the chips message.
    void addPlayerRecord() { hasPlayerRecord_ = true; }

    void roomPlayer(Json record);                    // typed record of a player in the room
    void room(const char* name, Json fields);        // messages about the room and the connection
    void response(const char* name, Json fields);    // responses to commands, and big wins of bots
    void progress(const char* name, Json fields);    // unlocked machines, new levels
    void tournament(const char* name, Json fields);  // start, standing and mystery jackpots of a tournament
    void event(const char* name, Json payload);      // custom event for the host, typed
    void result(const std::string& command, const CommandError& error);

    bool hasPlayerUpdate() const { return hasPlayerUpdate_; }
    bool empty() const { return messages_.empty() && !hasPlayerRecord_; }
    Batch takeBatch(const std::string& zone, const Account& account);

  private:
    enum Section { Player, Room, Response, Progress, Standing, Event, Result };
    struct Entry {
        Section section;
        Message message;
    };

    void add(Section section, Message::Kind kind, const char* name, Json fields);
    void addTextMessage(Section section, const char* name, Json fields);

    std::uint64_t request_;
    bool hasPlayerUpdate_ = false;
    bool hasPlayerRecord_ = false;
    std::vector<Entry> messages_;
};

}  // namespace server
