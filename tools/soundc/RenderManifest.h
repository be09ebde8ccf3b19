#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>

namespace soundc {

// Remembers which score each rendered file was made from, so that only changed ones are made again.
class RenderManifest {
  public:
    explicit RenderManifest(std::filesystem::path folder);

    bool isCurrent(const std::string& path, const std::string& score) const;
    void add(const std::string& path, const std::string& score);  // from any thread
    void removeStale();  // removes the files of sounds that have not been added
    void save() const;

  private:
    std::filesystem::path folder_;
    std::map<std::string, std::string> previous_, current_;
    std::mutex mutex_;
};

}  // namespace soundc
