#pragma once

#include <string>

#include "server/Protocol.h"

namespace server {

/// One JSON file that is whole at every moment: a new version is written beside it and takes its
/// place in one step. A file that can't be read is set aside, never overwritten.
class SaveFile {
  public:
    /// An empty path keeps nothing.
    explicit SaveFile(std::string path) : path_(std::move(path)) {}

    /// null when there is nothing to read.
    Json read() const;
    void write(const Json& content) const;

    /// Keeps the present file under another name, for what it may still hold.
    void setAside() const;

  private:
    std::string path_;
};

}  // namespace server
