#pragma once

#include <functional>
#include <map>
#include <string>

namespace host {

// The places where the game layer can be started, by path: "Slots/main", "Slots/slotsThemeMain",
// "GameModules/GameModules". An entry may run again in the same process.
class EntryPoints {
  public:
    // Where the slots begin: in their lobby, or in the worlds of an edition that has some.
    static const char* slotsEntryPoint(const std::string& edition) {
        return edition.empty() ? "Slots/main" : "Slots/slotsThemeMain";
    }

    // A game of its own in a pack of its own, which the lobby can lead to.
    static constexpr const char* SLOTS_BATTLE = "SlotsBattle/main";

    void add(const std::string& path, std::function<void()> entry) { entryPoints_[path] = std::move(entry); }
    void remove(const std::string& path) { entryPoints_.erase(path); }
    void clear() { entryPoints_.clear(); }
    bool has(const std::string& path) const { return entryPoints_.count(path) > 0; }
    bool run(const std::string& path) const;  // now; false: no such entry
    // Between two ticks: the caller may belong to the application that the entry replaces.
    void runLater(const std::string& path) const;

  private:
    std::map<std::string, std::function<void()>> entryPoints_;
};

}  // namespace host
