#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include "app/Options.h"
#include "engine/base/Json.h"

namespace app {

// What a player has saved. It outlives the games that write into it, and goes with the test.
class SavedPlayer {
  public:
    SavedPlayer() { std::filesystem::create_directories(path); }
    // Of somebody who comes with this account.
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
