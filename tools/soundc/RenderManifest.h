#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>

namespace soundc {

// List of the rendered files with a fingerprint of the score of each, so that only changed sounds are
// rendered again. Scores are passed as the text that renderKeyOf() returns.
class RenderManifest {
  public:
    explicit RenderManifest(std::filesystem::path folder);

    // Adds a file. Returns whether it exists and was rendered from the same score. Otherwise it is listed as
    // outdated until setRendered() is called.
    bool add(const std::string& path, const std::string& score);
    void setRendered(const std::string& path, const std::string& score);  // thread-safe
    void removeStale();                                                   // deletes files that were not added
    void save() const;

  private:
    std::filesystem::path folder_;
    std::map<std::string, std::string> previous_, current_;
    std::mutex mutex_;
};

}  // namespace soundc
