#pragma once

#include <exception>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <string>
#include <vector>

namespace server {

// An object in a machine file. It remembers which of its keys somebody has asked for.
template <class Key, class Value, class Less, class Allocator>
class KeyTrackingObject : public std::map<Key, Value, Less, Allocator> {
    using Map = std::map<Key, Value, Less, Allocator>;

  public:
    using Map::Map;
    KeyTrackingObject() = default;
    // Whoever copies it counts as having read all of it: what he asks of the copy is not known here.
    KeyTrackingObject(const KeyTrackingObject& other) : Map(other) { other.markAllRead(); }
    KeyTrackingObject(KeyTrackingObject&&) noexcept = default;
    KeyTrackingObject& operator=(const KeyTrackingObject&) = delete;
    ~KeyTrackingObject() = default;

    auto find(const Key& key) {
        readKeys_.insert(key);
        lastReadKey() = key;
        return Map::find(key);
    }
    // Who goes through the object reads all of it: such keys are numbers of symbols, or names of places.
    auto begin() { return markAllRead(), Map::begin(); }
    auto begin() const { return markAllRead(), Map::begin(); }

    // Of any object: where reading fails, this is the key to blame.
    static Key& lastReadKey() {
        thread_local Key key;
        return key;
    }

    // Its value is of no use to who has asked.
    void markUnread(const Key& key) const { readKeys_.erase(key); }
    bool isRead(const Key& key) const { return readKeys_.contains(key); }
    // To look at without reading.
    const Map& entries() const { return *this; }

  private:
    void markAllRead() const {
        for (const auto& entry : entries()) readKeys_.insert(entry.first);
    }

    mutable std::set<Key> readKeys_;
};

// What a machine file holds. Game and server read it each for themselves; a key that neither has read is
// misspelt.
using MachineJson = nlohmann::basic_json<KeyTrackingObject>;

// The keys of `own` that nobody has read in `whole`, which is the same file with what it extends.
std::vector<std::string> unreadKeys(const MachineJson& own, const MachineJson& whole);

// What has gone wrong while a file was read, with the key where it did.
std::string errorMessageOf(const std::exception& error);

}  // namespace server
