#pragma once

#include <string>
#include <unordered_map>
#include <vector>

namespace host {

enum class Language { English = 0, French = 2, Italian = 3, German = 4, Spanish = 5 };

// Texts in the player's language. Keys are the English texts; a text without a translation is its own.
class LocalizeManager {
  public:
    static constexpr const char* SAVED_LANGUAGE = "HostLanguage";  // in the key-value store

    explicit LocalizeManager(const std::string& languageCode);
    static LocalizeManager& sharedInstance();

    const std::string& localized(const std::string& key) const;
    int getLanguageType() const { return static_cast<int>(language_); }
    Language language() const { return language_; }
    // Saves the choice and reads the same files again in that language.
    void setLanguage(const std::string& code);
    std::string languageCode() const;
    std::string getLocalizedFilePath() const;  // "fr/"
    // Lines "key" = "text"; later files win.
    void addLocalizeFile(const std::string& path);

  private:
    void read(const std::string& path);

    std::vector<std::string> files_;
    Language language_ = Language::English;
    std::unordered_map<std::string, std::string> texts_;
};

}  // namespace host
