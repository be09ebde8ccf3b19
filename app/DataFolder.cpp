#include "app/DataFolder.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <stdexcept>
#include <system_error>

namespace app {
namespace {
[[noreturn]] void throwUnusable(const std::string& path, int error) {
    throw std::runtime_error("cannot save the game in " + path + ": " +
                             std::generic_category().message(error));
}

// Binds a socket to a name that identifies the folder, which only one program can do at a time. The name
// stays taken even if the folder is deleted and the game creates it again.
bool bindName(int socket, const std::filesystem::path& folder) {
    struct stat parent {};
    ::stat((folder / "..").c_str(), &parent);
    sockaddr_un name{};
    name.sun_family = AF_UNIX;
    // Leaves the first byte of the name zero, which keeps the socket out of the file system.
    const std::size_t nameHash = std::hash<std::string>{}(folder.filename());
    fmt::format_to_n(name.sun_path + 1, sizeof(name.sun_path) - 1, "slots {} {} {}", parent.st_dev,
                     parent.st_ino, nameHash);
    return ::bind(socket, reinterpret_cast<const sockaddr*>(&name), sizeof(name)) == 0 || errno != EADDRINUSE;
}
}  // namespace

DataFolder::DataFolder(std::string path) : path_(std::move(path)) {
    if (path_.empty()) return;
    std::error_code fault;
    std::filesystem::create_directories(path_, fault);
    lockedFolder_.value = ::open(path_.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (lockedFolder_.value < 0) throwUnusable(path_, fault ? fault.value() : errno);
    nameSocket_.value = ::socket(AF_UNIX, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    // Locks the folder in two ways. The system releases both locks when the program ends, even by a crash.
    const bool isFree = bindName(nameSocket_.value, std::filesystem::canonical(path_));
    if (isFree && ::flock(lockedFolder_.value, LOCK_EX | LOCK_NB) == 0) return;
    if (!isFree || errno == EWOULDBLOCK)
        throw std::runtime_error("the game is already running with the data folder " + path_);
    throwUnusable(path_, errno);
}

DataFolder::FileDescriptor::~FileDescriptor() {
    if (value >= 0) ::close(value);
}

}  // namespace app
