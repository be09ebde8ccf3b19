#pragma once

#include <string>
#include <unordered_map>

namespace host {

enum class Language { English = 0, French = 2, Italian = 3, German = 4, Spanish = 5 };

// Texts in the player's language. Keys are the English texts; a text without a translation is its own.
class LocalizeManager {
  public:
    explicit LocalizeManager(const std::string& languageCode);
    static LocalizeManager& sharedInstance();

    const std::string& localized(const std::string& key) const;
    int getLanguageType() const { return static_cast<int>(language_); }
    Language language() const { return language_; }
    void setLanguage(const std::string& code);  // files are read anew
    std::string languageCode() const;
    std::string getLocalizedFilePath() const;  // "fr/"
    // Lines "key" = "text"; later files win.
    void addLocalizeFile(const std::string& path);

  private:
    Language language_ = Language::English;
    std::unordered_map<std::string, std::string> texts_;
};

}  // namespace host
