// Sets the time zone, the drivers and the folder for temporary files in every test program.
#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

namespace {

// Gives all tests the same environment, independent of the computer's settings: UTC, no screen, no sound, and
// a new folder for temporary files (std::filesystem::temp_directory_path()), which is deleted at the end.
class TestEnvironment {
  public:
    TestEnvironment() {
        if (!mkdtemp(folder_.data())) throw std::system_error(errno, std::generic_category(), folder_);
        setenv("TMPDIR", folder_.c_str(), 1);
        setenv("TZ", "UTC0", 1);
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
    }
    ~TestEnvironment() {
        std::error_code ignored;
        std::filesystem::remove_all(folder_, ignored);
    }
    TestEnvironment(const TestEnvironment&) = delete;

  private:
    std::string folder_ = std::filesystem::temp_directory_path() / "slots-XXXXXX";
};
const TestEnvironment environment;

}  // namespace
