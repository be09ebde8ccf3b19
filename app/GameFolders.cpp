/*
 * Finds the folders of assets and rendered files from the place of the running program, once, and
 * keeps them for later calls.
 */
#include "app/GameFolders.h"

#include <filesystem>

namespace app {
namespace {
GameFolders findFolders() {
    std::error_code ignored;
    const auto program = std::filesystem::read_symlink("/proc/self/exe", ignored);
    // For example, /usr/bin/slots leads to /usr/share/slots.
    const auto installed = program.parent_path().parent_path() / "share/slots";
    if (!std::filesystem::exists(installed, ignored)) return {ASSETS_FOLDER, RENDERED_FOLDER};
    return {installed / "assets", installed / "rendered"};
}
}  // namespace

const GameFolders& gameFolders() {
    static const GameFolders folders = findFolders();
    return folders;
}

}  // namespace app
