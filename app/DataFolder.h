#pragma once

#include <string>

namespace app {

// The folder of the saved game. Two programs that wrote there would lose each other's chips, so one holds it
// as long as it runs.
class DataFolder {
  public:
    // "" = nothing is saved. Throws when another program holds the folder, or nobody can.
    explicit DataFolder(std::string path);

    const std::string& path() const { return path_; }

  private:
    struct FileDescriptor {
        FileDescriptor() = default;
        ~FileDescriptor();
        FileDescriptor(const FileDescriptor&) = delete;
        FileDescriptor& operator=(const FileDescriptor&) = delete;
        int value = -1;
    };
    std::string path_;
    FileDescriptor lockedFolder_;
    FileDescriptor nameSocket_;
};

}  // namespace app
