#include "server/Reply.h"

#include <fmt/format.h>
#include <algorithm>

namespace server {

Json wireForm(const Json& typed) {
    switch (typed.type()) {
        case Json::value_t::boolean:
            return typed.get<bool>() ? "1" : "0";
        case Json::value_t::number_integer:
        case Json::value_t::number_unsigned:
            return std::to_string(typed.get<std::int64_t>());
        case Json::value_t::number_float:
            return fmt::format("{}", typed.get<double>());
        case Json::value_t::array: {
            Json list = Json::array();
            for (const Json& element : typed) list.push_back(wireForm(element));
            return list;
        }
        case Json::value_t::object: {
            Json record = Json::object();
            for (const auto& [key, value] : typed.items()) record[key] = wireForm(value);
            return record;
        }
        default:
            return typed;
    }
}

void Reply::add(Place place, Message::Kind kind, const char* name, Json fields) {
    messages_.push_back({place, Message{kind, name, std::move(fields), request_}});
}

void Reply::roomPlayer(Json record) {
    add(Room, Message::Kind::RoomPlayer, "", std::move(record));
}

void Reply::room(const char* name, const Json& fields) {
    add(Room, Message::Kind::Response, name, wireForm(fields));
}

void Reply::answer(const char* name, const Json& fields) {
    add(Answer, Message::Kind::Response, name, wireForm(fields));
}

void Reply::progress(const char* name, const Json& fields) {
    add(Progress, Message::Kind::Response, name, wireForm(fields));
}

void Reply::race(const char* name, const Json& fields) {
    add(Race, Message::Kind::Response, name, wireForm(fields));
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
    if (playerChanged_)
        add(Player, Message::Kind::Response, "UpdateUserInfoVariableMessage", account.roomVariables());
    std::stable_sort(messages_.begin(), messages_.end(),
                     [](const Placed& a, const Placed& b) { return a.place < b.place; });
    Batch batch{zone, {}};
    batch.messages.reserve(messages_.size());
    for (Placed& placed : messages_) batch.messages.push_back(std::move(placed.message));
    messages_.clear();
    return batch;
}

}  // namespace server
