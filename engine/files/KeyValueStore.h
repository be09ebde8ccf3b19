#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <variant>

#include "base/FileWriter.h"

namespace engine {

// Small values that persist between runs. A damaged file is renamed and reported once. A file that cannot be
// opened stays unchanged, and values are then kept only in memory.
class KeyValueStore {
  public:
    using Value = std::variant<std::int64_t, double, bool, std::string>;

    explicit KeyValueStore(std::string path);  // "" = in memory only
    ~KeyValueStore();

    std::int64_t getInt(const std::string& key, std::int64_t fallback = 0) const;
    double getReal(const std::string& key, double fallback = 0) const;
    bool getBool(const std::string& key, bool fallback = false) const;
    std::string getText(const std::string& key, const std::string& fallback = "") const;
    void set(const std::string& key, Value value);
    bool has(const std::string& key) const;
    void remove(const std::string& key);
    // Starts to save changes in the background. Called every frame.
    void flush();
    void waitUntilSaved();  // blocks until all changes are on the disk or could not be written

  private:
    std::string path_;
    std::map<std::string, Value> values_;
    bool changed_ = false;
    std::optional<base::FileWriter> writer_;
};

}  // namespace engine
