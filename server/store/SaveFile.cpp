#include "server/store/SaveFile.h"

#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <system_error>
#include <utility>

#include "base/SafeFile.h"

namespace server {

namespace files = std::filesystem;

SaveFile::SaveFile(std::string path)
    : path_(std::move(path)), writer_([](const std::string& file, const std::error_code& error) {
          std::fprintf(stderr, "server: cannot save %s: %s\n", file.c_str(), error.message().c_str());
      }) {}

std::string SaveFile::pathOf(const std::string& part) const {
    return part.empty() ? path_ : files::path(path_).replace_extension(part + ".json").string();
}

Json SaveFile::read(const std::string& part) const {
    if (!isEnabled()) return nullptr;
    const std::string path = pathOf(part);
    errno = 0;
    std::ifstream stream(path, std::ios::binary);
    if (!stream && errno == ENOENT) return nullptr;
    std::string text((std::istreambuf_iterator<char>(stream)), {});
    if (!stream) throw std::system_error(errno, std::generic_category(), "cannot open saved game " + path);
    Json content = Json::parse(text, nullptr, false);
    if (!content.is_discarded()) return content;
    moveAside(part);
    return nullptr;
}

void SaveFile::write(const Json& content, const std::string& part) {
    if (!isEnabled()) return;
    // Invalid UTF-8 in a name is replaced, as it must not prevent saving.
    writer_.write(pathOf(part), content.dump(1, ' ', false, Json::error_handler_t::replace));
}

void SaveFile::moveAside(const std::string& part) const {
    const std::string path = pathOf(part);
    if (std::error_code error; !files::exists(path, error)) return;
    const std::string kept = base::setFileAside(path);
    std::fprintf(stderr, "server: cannot restore %s, continuing without it; the file is now %s\n",
                 path.c_str(), kept.c_str());
}

}  // namespace server
