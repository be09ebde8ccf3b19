#pragma once

#include <string>
#include <string_view>
#include <system_error>

namespace base {

// Writes `text` to "PATH.new", flushes it to the disk and renames it to `path`, so that a crash cannot leave
// an incomplete file there. Creates missing folders.
std::error_code writeFileSafely(const std::string& path, std::string_view text);

// Renames a damaged file to "PATH.broken", or to "PATH.broken2" and so on if there is one already. Returns
// this path.
std::string setFileAside(const std::string& path);

}  // namespace base
