#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <variant>

namespace engine {

// Small values that outlive the program. A broken file is kept beside the new one and reported once; one that
// cannot be opened stays as it is, and the values last only as long as the program.
class KeyValueStore {
  public:
    using Value = std::variant<std::int64_t, double, bool, std::string>;

    explicit KeyValueStore(std::string path);  // "" = memory only
    ~KeyValueStore();

    std::int64_t getInt(const std::string& key, std::int64_t fallback = 0) const;
    double getReal(const std::string& key, double fallback = 0) const;
    bool getBool(const std::string& key, bool fallback = false) const;
    std::string getText(const std::string& key, const std::string& fallback = "") const;
    void set(const std::string& key, Value value);
    bool has(const std::string& key) const;
    void remove(const std::string& key);
    // Soon on the disk: it takes its time, and nobody waits for it. The engine calls it every frame, so
    // nobody else has to.
    void flush();
    void waitUntilSaved();  // returns when everything is there

  private:
    struct Writer;

    std::string path_;
    std::map<std::string, Value> values_;
    bool changed_ = false;
    std::unique_ptr<Writer> writer_;
};

}  // namespace engine
