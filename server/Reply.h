#pragma once

#include <array>
#include <string>
#include <vector>

#include "server/Account.h"
#include "server/Protocol.h"

namespace server {

// Why a command was not carried out; none when it was.
struct Refusal {
    Error error = Error::None;
    std::string text;

    explicit operator bool() const { return error != Error::None; }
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
    void playerChanged() { playerChanged_ = recordWanted_ = true; }

    // Sends the record alone, for answers that the host session must know first.
    void playerRecord() { recordWanted_ = true; }

    void roomPlayer(Json record);                  // typed record of a seated player
    void room(const char* name, Json fields);      // joins, leaves and changes of the room
    void answer(const char* name, Json fields);    // what the command asked for
    void progress(const char* name, Json fields);  // unlocked machines, new levels
    void race(const char* name, Json fields);      // standing of a tournament
    void event(const char* name, Json payload);    // custom event of the host, typed
    void result(const std::string& command, const Refusal& refusal);

    bool changesPlayer() const { return playerChanged_; }
    bool empty() const { return messages_.empty() && !recordWanted_; }
    Batch close(const std::string& zone, const Account& account);

  private:
    enum Place { Player, Room, Answer, Progress, Race, Event, Result };
    struct Placed {
        Place place;
        Message message;
    };

    void add(Place place, Message::Kind kind, const char* name, Json fields);
    void respond(Place place, const char* name, Json fields);

    std::uint64_t request_;
    bool playerChanged_ = false;
    bool recordWanted_ = false;
    std::vector<Placed> messages_;
};

}  // namespace server
