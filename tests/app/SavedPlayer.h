#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include "app/Options.h"
#include "engine/base/Json.h"

namespace app {

// Folder with a player's saved data. It can be used by several games one after another, and is deleted with
// this object.
class SavedPlayer {
  public:
    SavedPlayer() { std::filesystem::create_directories(path); }
    // Creates the data of a player with this account.
    explicit SavedPlayer(const engine::Json& account) : SavedPlayer() {
        std::ofstream(path + "/server.json") << engine::Json{{"account", account}};
    }
    SavedPlayer(const SavedPlayer&) = delete;
    ~SavedPlayer() { std::filesystem::remove_all(path); }

    Options options(const std::string& room) const {
        Options options = headlessOptions(room);
        options.dataFolder = path;
        return options;
    }

    const std::string path = std::filesystem::temp_directory_path() / "player";
};

}  // namespace app
