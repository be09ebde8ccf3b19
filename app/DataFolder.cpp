#include "app/DataFolder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <stdexcept>
#include <system_error>

namespace app {
namespace {
[[noreturn]] void cannotUse(const std::string& path, int error) {
    throw std::runtime_error("the game cannot be saved in " + path + ": " +
                             std::generic_category().message(error));
}
}  // namespace

DataFolder::DataFolder(std::string path) : path_(std::move(path)) {
    if (path_.empty()) return;
    std::error_code fault;
    std::filesystem::create_directories(path_, fault);
    held_ = ::open(path_.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (held_ < 0) cannotUse(path_, fault ? fault.value() : errno);
    // The system lets go of it whatever way the program ends.
    if (::flock(held_, LOCK_EX | LOCK_NB) == 0) return;
    const int error = errno;
    ::close(held_);
    if (error == EWOULDBLOCK)
        throw std::runtime_error("the game is already running: another program uses " + path_);
    cannotUse(path_, error);
}

DataFolder::~DataFolder() {
    if (held_ >= 0) ::close(held_);
}

}  // namespace app
