#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "host/SharedInstance.h"
#include "host/platform/Languages.h"

namespace host {

// Translates texts into the player's language. Keys are the English texts; a text without a translation is
// returned unchanged.
class LocalizeManager : public SharedInstance<LocalizeManager> {
  public:
    static constexpr const char* SAVED_LANGUAGE = "HostLanguage";  // key in the key-value store

    explicit LocalizeManager(const std::string& languageCode);

    const std::string& localized(const std::string& key) const;
    LANGUAGETYPE getLanguageType() const { return language_->id; }
    // Saves the language and reloads all text files in it.
    void setLanguage(const std::string& code);
    std::string languageCode() const { return std::string(language_->code); }
    std::string getLocalizedFilePath() const { return languageCode() + "/"; }
    // Loads a file with lines of the form "key" = "text". Later files override earlier ones.
    void addLocalizeFile(const std::string& path);

  private:
    void read(const std::string& path);

    std::vector<std::string> files_;
    const Language* language_;
    std::unordered_map<std::string, std::string> texts_;
};

}  // namespace host
