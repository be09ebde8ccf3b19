#pragma once

#include <functional>
#include <map>
#include <string>

#include "host/SharedInstance.h"

namespace host {

// Functions that start parts of the game layer, by path: "Slots/main", "Slots/slotsThemeMain",
// "GameModules/GameModules".
class EntryPoints : public SharedInstance<EntryPoints> {
  public:
    // Returns the entry point of the slots: the lobby, or the worlds if the edition has any.
    static const char* slotsEntryPoint(const std::string& edition) {
        return edition.empty() ? "Slots/main" : "Slots/slotsThemeMain";
    }

    // Separate game with its own download pack. The lobby can open it.
    static constexpr const char* SLOTS_BATTLE = "SlotsBattle/main";

    void add(const std::string& path, std::function<void()> entry) { entryPoints_[path] = std::move(entry); }
    void remove(const std::string& path) { entryPoints_.erase(path); }
    void clear() { entryPoints_.clear(); }
    bool has(const std::string& path) const { return entryPoints_.count(path) > 0; }
    bool run(const std::string& path) const;  // returns false if there is no such entry point
    // Defers the entry point (Director::defer), because it may destroy its caller.
    void runLater(const std::string& path) const;

  private:
    std::map<std::string, std::function<void()>> entryPoints_;
};

}  // namespace host
