#include "server/Reply.h"

#include <fmt/format.h>
#include <algorithm>

namespace server {

namespace {

// Converts every number and flag to decimal text, as the protocol requires; lists and records keep their
// structure.
void convertScalarsToText(Json& fields) {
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
            for (Json& inner : fields) convertScalarsToText(inner);
            break;
        default:
            break;
    }
}

}  // namespace

void Reply::add(Section section, Message::Kind kind, const char* name, Json fields) {
    messages_.push_back({section, Message{kind, name, std::move(fields), request_}});
}

void Reply::addTextMessage(Section section, const char* name, Json fields) {
    convertScalarsToText(fields);
    add(section, Message::Kind::Response, name, std::move(fields));
}

void Reply::roomPlayer(Json record) {
    add(Room, Message::Kind::RoomPlayer, "", std::move(record));
}

void Reply::room(const char* name, Json fields) {
    addTextMessage(Room, name, std::move(fields));
}

void Reply::response(const char* name, Json fields) {
    addTextMessage(Response, name, std::move(fields));
}

void Reply::progress(const char* name, Json fields) {
    addTextMessage(Progress, name, std::move(fields));
}

void Reply::tournament(const char* name, Json fields) {
    addTextMessage(Standing, name, std::move(fields));
}

void Reply::event(const char* name, Json payload) {
    add(Event, Message::Kind::HostEvent, name, std::move(payload));
}

void Reply::result(const std::string& command, const CommandError& error) {
    add(Result, Message::Kind::CommandResult, "GameServiceErrorOrSuccessResponseMessage",
        {{"command", command},
         {"success", !error},
         {"code", static_cast<int>(error.code)},
         {"message", error.text}});
}

Batch Reply::takeBatch(const std::string& zone, const Account& account) {
    if (hasPlayerRecord_) add(Player, Message::Kind::PlayerRecord, "", account.playerRecord());
    if (hasPlayerUpdate_) add(Player, Message::Kind::Response, PLAYER_CHIPS, account.playerChipsFields());
    std::stable_sort(messages_.begin(), messages_.end(),
                     [](const Entry& a, const Entry& b) { return a.section < b.section; });
    Batch batch{zone, {}};
    batch.messages.reserve(messages_.size());
    for (Entry& entry : messages_) batch.messages.push_back(std::move(entry.message));
    messages_.clear();
    return batch;
}

}  // namespace server
