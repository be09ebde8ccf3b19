#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "host/platform/Languages.h"

namespace host {

// Texts in the player's language. Keys are the English texts; a text without a translation is its own.
class LocalizeManager {
  public:
    static constexpr const char* SAVED_LANGUAGE = "HostLanguage";  // in the key-value store

    explicit LocalizeManager(const std::string& languageCode);
    static LocalizeManager& sharedInstance();

    const std::string& localized(const std::string& key) const;
    LANGUAGETYPE getLanguageType() const { return language_->id; }
    // Saves the choice and reads the same files again in that language.
    void setLanguage(const std::string& code);
    std::string languageCode() const { return std::string(language_->code); }
    std::string getLocalizedFilePath() const { return languageCode() + "/"; }
    // Lines "key" = "text"; later files win.
    void addLocalizeFile(const std::string& path);

  private:
    void read(const std::string& path);

    std::vector<std::string> files_;
    const Language* language_;
    std::unordered_map<std::string, std::string> texts_;
};

}  // namespace host
