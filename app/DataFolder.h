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
    struct Held {
        Held() = default;
        ~Held();
        Held(const Held&) = delete;
        Held& operator=(const Held&) = delete;
        int number = -1;
    };
    std::string path_;
    Held folder_;
    Held name_;
};

}  // namespace app
