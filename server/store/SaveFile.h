#pragma once

#include <string>

#include "base/FileWriter.h"
#include "server/Protocol.h"

namespace server {

// A JSON file, with separate files for large parts that seldom change. A file that can't be parsed is moved
// aside, never overwritten.
class SaveFile {
  public:
    // With an empty path nothing is saved.
    explicit SaveFile(std::string path);

    bool isEnabled() const { return !path_.empty(); }

    // Returns null if there is no valid file. Throws if the file exists but can't be opened: it may hold
    // the player's game, which must not be replaced by a new one.
    Json read(const std::string& part = "") const;

    void write(const Json& content, const std::string& part = "");
    bool takeFailure() { return writer_.takeFailure(); }

    // Renames the current file, if there is one, so that its content is not lost.
    void moveAside(const std::string& part = "") const;

  private:
    std::string pathOf(const std::string& part) const;  // "server.json", "server.races.json"

    std::string path_;
    base::FileWriter writer_;
};

}  // namespace server
