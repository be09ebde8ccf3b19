#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>

namespace soundc {

// Remembers which score each rendered file was made from, so that only changed ones are made again.
class Catalogue {
  public:
    explicit Catalogue(std::filesystem::path folder);

    bool isCurrent(const std::string& path, const std::string& score) const;
    void add(const std::string& path, const std::string& score);  // from any thread
    void dropOthers();  // removes the files of sounds that have not been added
    void save() const;

  private:
    std::filesystem::path folder_;
    std::map<std::string, std::string> before_, now_;
    std::mutex door_;
};

}  // namespace soundc
