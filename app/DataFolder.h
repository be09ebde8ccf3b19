#pragma once

#include <string>

namespace app {

// The folder of the saved game. It is locked while the program runs, as two programs would overwrite each
// other's chips.
class DataFolder {
  public:
    // "" = nothing is saved. Throws if another program uses the folder, or if it cannot be opened.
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
