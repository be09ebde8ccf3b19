#pragma once

#include <exception>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <string>
#include <vector>

namespace server {

// JSON object that records which of its keys were read.
template <class Key, class Value, class Less, class Allocator>
class KeyTrackingObject : public std::map<Key, Value, Less, Allocator> {
    using Map = std::map<Key, Value, Less, Allocator>;

  public:
    using Map::Map;
    KeyTrackingObject() = default;
    // Copying marks all keys as read, because reads of the copy are not recorded here.
    KeyTrackingObject(const KeyTrackingObject& other) : Map(other) { other.markAllRead(); }
    KeyTrackingObject(KeyTrackingObject&&) noexcept = default;
    KeyTrackingObject& operator=(const KeyTrackingObject&) = delete;
    ~KeyTrackingObject() = default;

    auto find(const Key& key) {
        readKeys_.insert(key);
        lastReadKey() = key;
        return Map::find(key);
    }
    // Iterating marks all keys as read: such keys are symbol numbers or names, not settings.
    auto begin() { return markAllRead(), Map::begin(); }
    auto begin() const { return markAllRead(), Map::begin(); }

    // Returns the key read last in any object, for error messages.
    static Key& lastReadKey() {
        thread_local Key key;
        return key;
    }

    // Marks a key as unread again, if the reader could not use its value.
    void markUnread(const Key& key) const { readKeys_.erase(key); }
    bool isRead(const Key& key) const { return readKeys_.contains(key); }
    // Returns the entries without marking them as read.
    const Map& entries() const { return *this; }

  private:
    void markAllRead() const {
        for (const auto& entry : entries()) readKeys_.insert(entry.first);
    }

    mutable std::set<Key> readKeys_;
};

// Content of a machine file. Game and server each read their part; keys that neither reads are misspelt.
using MachineJson = nlohmann::basic_json<KeyTrackingObject>;

// Returns the keys of `own` that were not read in `whole`, the same file merged with the one that it extends.
std::vector<std::string> unreadKeys(const MachineJson& own, const MachineJson& whole);

// Describes an error that occurred while reading a file, if possible with the key that caused it.
std::string errorMessageOf(const std::exception& error);

}  // namespace server
