#pragma once

#include <string>

namespace app {

// The folder of the saved game. Two programs that wrote there would lose each other's chips, so one holds it
// as long as it runs.
class DataFolder {
  public:
    // "" = nothing is saved. Throws when another program holds the folder, or nobody can.
    explicit DataFolder(std::string path);
    ~DataFolder();
    DataFolder(const DataFolder&) = delete;
    DataFolder& operator=(const DataFolder&) = delete;

    const std::string& path() const { return path_; }

  private:
    std::string path_;
    int held_ = -1;
};

}  // namespace app
