#include "server/Reply.h"

#include <fmt/format.h>
#include <algorithm>

namespace server {

namespace {

// Brings fields into the form of the wire: every number and flag a decimal text, lists and records kept.
void toWire(Json& fields) {
    switch (fields.type()) {
        case Json::value_t::boolean:
            fields = fields.get<bool>() ? "1" : "0";
            break;
        case Json::value_t::number_integer:
        case Json::value_t::number_unsigned:
            fields = std::to_string(fields.get<std::int64_t>());
            break;
        case Json::value_t::number_float:
            fields = fmt::format("{}", fields.get<double>());
            break;
        case Json::value_t::array:
        case Json::value_t::object:
            for (Json& inner : fields) toWire(inner);
            break;
        default:
            break;
    }
}

}  // namespace

void Reply::add(Place place, Message::Kind kind, const char* name, Json fields) {
    messages_.push_back({place, Message{kind, name, std::move(fields), request_}});
}

void Reply::respond(Place place, const char* name, Json fields) {
    toWire(fields);
    add(place, Message::Kind::Response, name, std::move(fields));
}

void Reply::roomPlayer(Json record) {
    add(Room, Message::Kind::RoomPlayer, "", std::move(record));
}

void Reply::room(const char* name, Json fields) {
    respond(Room, name, std::move(fields));
}

void Reply::answer(const char* name, Json fields) {
    respond(Answer, name, std::move(fields));
}

void Reply::progress(const char* name, Json fields) {
    respond(Progress, name, std::move(fields));
}

void Reply::race(const char* name, Json fields) {
    respond(Race, name, std::move(fields));
}

void Reply::event(const char* name, Json payload) {
    add(Event, Message::Kind::HostEvent, name, std::move(payload));
}

void Reply::result(const std::string& command, const Refusal& refusal) {
    add(Result, Message::Kind::CommandResult, "GameServiceErrorOrSuccessResponseMessage",
        {{"command", command},
         {"success", !refusal},
         {"code", static_cast<int>(refusal.error)},
         {"message", refusal.text}});
}

Batch Reply::close(const std::string& zone, const Account& account) {
    if (recordWanted_) add(Player, Message::Kind::PlayerRecord, "", account.record());
    if (playerChanged_) add(Player, Message::Kind::Response, PLAYER_CHIPS, account.roomVariables());
    std::stable_sort(messages_.begin(), messages_.end(),
                     [](const Placed& a, const Placed& b) { return a.place < b.place; });
    Batch batch{zone, {}};
    batch.messages.reserve(messages_.size());
    for (Placed& placed : messages_) batch.messages.push_back(std::move(placed.message));
    messages_.clear();
    return batch;
}

}  // namespace server
