/*
 * Finds settings of a machine file that no reader looked up, and turns exceptions from reading
 * into short messages. Both rely on what KeyTrackingObject records: read marks in each object and
 * the last key of each thread. So unreadKeys must run after the readers are done with `whole`, and
 * errorMessageOf on the thread that failed, before it looks up another key.
 */
#include "server/machine/MachineJson.h"

#include <algorithm>
#include <stdexcept>

namespace server {

namespace {

using Object = MachineJson::object_t;

void listUnread(const MachineJson& own, const MachineJson& whole, std::vector<std::string>& unread) {
    const auto* keys = own.get_ptr<const Object*>();
    const auto* wholeObject = whole.get_ptr<const Object*>();
    // Pointers and entries() leave the read marks alone; a copy or begin() would mark all keys as
    // read.
    if (keys && wholeObject) {
        for (const auto& [key, value] : keys->entries()) {
            const auto found = wholeObject->entries().find(key);
            if (found == wholeObject->entries().end()) continue;  // null removes an inherited key
            // An unread key is reported without the keys below it.
            if (wholeObject->isRead(key))
                listUnread(value, found->second, unread);
            else
                unread.push_back(key);
        }
    }
    if (own.is_array() && whole.is_array())
        for (std::size_t i = 0; i < std::min(own.size(), whole.size()); ++i)
            listUnread(own[i], whole[i], unread);
}

}  // namespace

std::vector<std::string> unreadKeys(const MachineJson& own, const MachineJson& whole) {
    std::vector<std::string> unread;
    listUnread(own, whole, unread);
    return unread;
}

std::string errorMessageOf(const std::exception& error) {
    const std::string text = error.what();
    const auto atKey = [](const std::string& fault) { return '"' + Object::lastReadKey() + "\": " + fault; };
    if (dynamic_cast<const std::invalid_argument*>(&error)) return atKey("number expected");
    if (dynamic_cast<const std::out_of_range*>(&error)) return atKey("number out of range");
    if (!dynamic_cast<const nlohmann::json::exception*>(&error)) return text;
    // "[json.exception.type_error.302] type must be number" at key "x" becomes "x": type must be
    // number.
    const std::string plain = text.substr(text.find("] ") + 2);  // without "[json.exception.type_error.302]"
    return dynamic_cast<const nlohmann::json::type_error*>(&error) ? atKey(plain) : plain;
}

}  // namespace server
