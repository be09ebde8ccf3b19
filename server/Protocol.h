#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

namespace server {

using Json = nlohmann::json;
using Chips = std::int64_t;

// The largest amount of anything: every client can show it, also one that counts in doubles.
inline constexpr Chips MAX_CHIPS = (Chips{1} << 53) - 1;

// The two zones that a service client may speak for.
inline constexpr const char* SLOTS_ZONE = "QVSlots";
inline constexpr const char* HALL_ZONE = "QVCompilations";

// Tells the chips of a player: his own, or of one who sits beside him.
inline constexpr const char* PLAYER_CHIPS = "UpdateUserInfoVariableMessage";

// One request of a client; Commands.h has the names.
struct Command {
    std::string zone = SLOTS_ZONE;
    std::string name;
    // Typed values: numbers, flags, texts, arrays of whole numbers. null = parameter without a value.
    Json parameters = Json::object();
    // The sender's own number for this request; comes back with everything that answers it. A request that
    // was not answered is sent again with the same number, and counts once.
    std::uint64_t request = 0;
};

struct Message {
    enum class Kind {
        PlayerRecord,  // own player's record for the host session; `fields` as Account::record()
        RoomPlayer,    // record of a seated player {playId, userId, nickname, icon, chips, vipLevel}, typed
        Response,      // for the zone's response handler: answers, pushes and public messages alike;
                       // scalars are decimal TEXT, lists are lists
        HostEvent,     // custom event; typed payload, null when the event has none
        CommandResult  // {command, success, code, message}, typed; last of its batch
    };

    Kind kind = Kind::Response;
    std::string name;
    Json fields = Json::object();
    std::uint64_t request = 0;  // request that this message belongs to, 0 for pushes
};

// What one moment on the server causes. It is handed over whole, in this order, in one frame and
// before that frame's scene update: the chips counter relies on it.
struct Batch {
    std::string zone;
    std::vector<Message> messages;
};

// A disturbance that tests and developers order.
struct Fault {
    enum class Kind {
        Late,            // the command, or the push, arrives `seconds` later
        Lost,            // the outcome counts, the answer never comes
        Refused,         // the command fails with `code`, nothing happens
        Repeated,        // the answer comes twice
        Early,           // the command reaches the server without the usual latency
        ChipsFirst,      // the chips update arrives one frame before the answer
        ChipsLast,       // the chips update arrives one frame after the answer
        ResultFirst,     // the result event precedes its answer
        RoomFull,        // the next room entry fails with "is full"
        Stalled,         // nothing reaches the client for `seconds`, then all of it at once
        ConnectionLost,  // the connection goes, and comes back after `seconds`
    };

    Kind kind = Kind::Late;
    std::string command;  // command or push it strikes; "" = the next one, whatever it is
    int count = 1;        // how many times, -1 = from now on
    double seconds = 2;
    int code = 1003;
};

// Codes of refused commands. The client logs in again at NotLoggedIn, and knows NotEnoughChips. At
// BadParameter a page no longer asks for what it shows; refused with any other code, it asks again until it
// is answered.
enum class ErrorCode {
    None = 0,
    NotLoggedIn = 1001,
    NotInRoom = 1002,
    InvalidState = 1003,
    BadParameter = 1004,
    RoomFull = 1005,
    NotEnoughChips = 2003,
    NotEnoughGems = 2004,
    Locked = 2005,
    TournamentClosed = 3001,
};

}  // namespace server
