#include "host/platform/LocalizeManager.h"

#include <algorithm>
#include <sstream>

#include "engine/Engine.h"
#include "engine/base/Log.h"

namespace host {

namespace {

// Returns the first language if the code is unknown.
const Language* findLanguage(const std::string& code) {
    const auto* found = std::ranges::find(LANGUAGES, code, &Language::code);
    return found == LANGUAGES.end() ? LANGUAGES.begin() : found;
}

// Reads the next quoted text from position `at` and moves `at` behind its closing quote.
bool readQuoted(const std::string& line, std::size_t& at, std::string& text) {
    at = line.find('"', at);
    if (at == std::string::npos) return false;
    text.clear();
    for (++at; at < line.size(); ++at) {
        if (line[at] == '"') {
            ++at;
            return true;
        }
        if (line[at] == '\\' && at + 1 < line.size()) {
            ++at;
            text += line[at] == 'n' ? '\n' : line[at];
        } else {
            text += line[at];
        }
    }
    return false;
}

}  // namespace

LocalizeManager::LocalizeManager(const std::string& languageCode) : language_(findLanguage(languageCode)) {}

const std::string& LocalizeManager::localized(const std::string& key) const {
    auto found = texts_.find(key);
    return found == texts_.end() ? key : found->second;
}

void LocalizeManager::setLanguage(const std::string& code) {
    const std::string oldFolder = getLocalizedFilePath();
    language_ = findLanguage(code);
    texts_.clear();
    for (std::string& path : files_) {
        if (auto at = path.find("/" + oldFolder); at != std::string::npos) {
            path.replace(at + 1, oldFolder.size(), getLocalizedFilePath());
        }
        read(path);
    }
    engine::Engine::get().store().set(SAVED_LANGUAGE, languageCode());
}

void LocalizeManager::addLocalizeFile(const std::string& path) {
    if (std::find(files_.begin(), files_.end(), path) == files_.end()) files_.push_back(path);
    read(path);
}

void LocalizeManager::read(const std::string& path) {
    const auto text = engine::Engine::get().files().read(path);
    if (!text) return;  // no error: English has no files, because the keys are its texts
    std::istringstream lines(*text);
    std::string line, key, translation;
    for (int number = 1; std::getline(lines, line); ++number) {
        const auto first = line.find_first_not_of(" \t\r");
        if (first == std::string::npos || line.compare(first, 2, "//") == 0) continue;
        std::size_t at = 0;
        if (readQuoted(line, at, key) && readQuoted(line, at, translation)) {
            texts_[key] = translation;
        } else {
            engine::Log::error(path + ":" + std::to_string(number) + ": expected \"key\" = \"text\"");
        }
    }
}

}  // namespace host
