#pragma once

#include <array>
#include <string>
#include <vector>

#include "server/Account.h"
#include "server/Protocol.h"

namespace server {

// Why a command was not carried out; none when it was.
struct CommandError {
    ErrorCode code = ErrorCode::None;
    std::string text;

    explicit operator bool() const { return code != ErrorCode::None; }
};

// Collects what one command or one moment of room life causes. Whoever adds something only says
// what it is; the order in which the client must hear it is settled here, once: chips before the
// answer that holds them back, the answer before level-ups, the result last.
class Reply {
  public:
    explicit Reply(std::uint64_t request = 0) : request_(request) {}

    // Number of the request that this answers; later ones have higher numbers.
    std::uint64_t request() const { return request_; }

    // Sends the player's record and chips as they are when the batch is closed.
    void playerUpdate() { hasPlayerUpdate_ = hasPlayerRecord_ = true; }

    // Sends the record alone, for answers that the host session must know first.
    void playerRecord() { hasPlayerRecord_ = true; }

    void roomPlayer(Json record);                    // typed record of a seated player
    void room(const char* name, Json fields);        // joins, leaves and changes of the room
    void response(const char* name, Json fields);    // what the command asked for
    void progress(const char* name, Json fields);    // unlocked machines, new levels
    void tournament(const char* name, Json fields);  // standing of a tournament
    void event(const char* name, Json payload);      // custom event of the host, typed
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
