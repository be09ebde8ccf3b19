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
class ReadObject : public std::map<Key, Value, Less, Allocator> {
    using Map = std::map<Key, Value, Less, Allocator>;

  public:
    using Map::Map;
    ReadObject() = default;
    // Whoever copies it counts as having read all of it: what he asks of the copy is not known here.
    ReadObject(const ReadObject& other) : Map(other) { other.readAll(); }
    ReadObject(ReadObject&&) noexcept = default;
    ReadObject& operator=(const ReadObject&) = delete;
    ~ReadObject() = default;

    auto find(const Key& key) {
        read_.insert(key);
        lastRead() = key;
        return Map::find(key);
    }
    // Who goes through the object reads all of it: such keys are numbers of symbols, or names of places.
    auto begin() { return readAll(), Map::begin(); }
    auto begin() const { return readAll(), Map::begin(); }

    // Of any object: where reading fails, this is the key to blame.
    static Key& lastRead() {
        thread_local Key key;
        return key;
    }

    // Its value is of no use to who has asked.
    void forget(const Key& key) const { read_.erase(key); }
    bool isRead(const Key& key) const { return read_.contains(key); }
    // To look at without reading.
    const Map& entries() const { return *this; }

  private:
    void readAll() const {
        for (const auto& entry : entries()) read_.insert(entry.first);
    }

    mutable std::set<Key> read_;
};

// What a machine file holds. Game and server read it each for themselves; a key that neither has read is
// misspelt.
using MachineJson = nlohmann::basic_json<ReadObject>;

// The keys of `own` that nobody has read in `whole`, which is the same file with what it extends.
std::vector<std::string> unreadKeys(const MachineJson& own, const MachineJson& whole);

// What has gone wrong while a file was read, with the key where it did.
std::string faultOf(const std::exception& error);

}  // namespace server
