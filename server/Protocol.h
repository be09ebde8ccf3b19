#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

namespace server {

using Json = nlohmann::json;
using Chips = std::int64_t;

// Limit for amounts: also exact in clients that count in doubles.
inline constexpr Chips MAX_CHIPS = (Chips{1} << 53) - 1;

// Zones: the parts of the server, each with its own log-in.
inline constexpr const char* SLOTS_ZONE = "QVSlots";
inline constexpr const char* HALL_ZONE = "QVCompilations";

// Message with the current chips of the player or of another player in the room.
inline constexpr const char* PLAYER_CHIPS = "UpdateUserInfoVariableMessage";

// A request of a client; Commands.cpp lists the names.
struct Command {
    std::string zone = SLOTS_ZONE;
    std::string name;
    // Typed values: numbers, flags, texts, arrays of integers. null = parameter without a value.
    Json parameters = Json::object();
    // Number that the client gives to the request; all messages that answer it carry it. A request without a
    // response is resent with the same number, so that mutations are executed only once.
    std::uint64_t request = 0;
};

struct Message {
    enum class Kind {
        // The player's own record for the host session; `fields` from Account::playerRecord().
        PlayerRecord,
        // Typed record of a player in the room: {playId, userId, nickname, icon, chips, vipLevel}.
        RoomPlayer,
        // Response, push or public message for the response handler of a server zone. Numbers and flags are
        // decimal text.
        Response,
        HostEvent,     // typed payload, null if the event has none
        CommandResult  // {command, success, code, message}, typed; last message of its batch
    };

    Kind kind = Kind::Response;
    std::string name;
    Json fields = Json::object();
    std::uint64_t request = 0;  // answered request, 0 for pushes
};

// Messages that a command or the events of a tick cause. A batch is delivered as a whole, in this order, in
// one tick and before its scene update: the chips counter relies on it.
struct Batch {
    std::string zone;
    std::vector<Message> messages;
};

// A fault of the connection or server, injected by tests and developers.
struct Fault {
    enum class Kind {
        Late,            // the command or push arrives `seconds` later
        Lost,            // the response or push is lost; the command is executed
        Refused,         // the command fails with `code` and changes nothing
        Repeated,        // the response arrives twice
        ChipsFirst,      // the chips update arrives one tick before the response
        ChipsLast,       // the chips update arrives one tick after the response
        Stalled,         // all batches are held back for `seconds`, then arrive together
        ConnectionLost,  // the connection is lost, and resumes after `seconds`
    };

    Kind kind = Kind::Late;
    std::string command;  // affected command or push, "" = the next one
    int count = 1;        // how many times, -1 = unlimited
    double seconds = 2;
    int code = 1003;
};

// Codes of refused commands. After NotLoggedIn the client logs in again. A refused PageQuery is resent until
// answered, except after BadParameter.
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
