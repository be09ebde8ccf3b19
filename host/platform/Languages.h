#pragma once

#include <array>
#include <string_view>

namespace host {

// Numbers of the languages, for code that treats some of them differently. Settings contain the code instead.
enum class LANGUAGETYPE { ENGLISH = 0, FRENCH = 2, ITALIAN = 3, GERMAN = 4, SPANISH = 5 };

struct Language {
    std::string_view code;  // also the name of its folders
    LANGUAGETYPE id;
};

// All languages, in the order of the flags in the settings. "Adding a language" in ARCHITECTURE.md lists what
// a new language needs.
inline constexpr std::array LANGUAGES{
    Language{"en", LANGUAGETYPE::ENGLISH}, Language{"fr", LANGUAGETYPE::FRENCH},
    Language{"it", LANGUAGETYPE::ITALIAN}, Language{"de", LANGUAGETYPE::GERMAN},
    Language{"es", LANGUAGETYPE::SPANISH}};

}  // namespace host
