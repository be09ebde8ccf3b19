#pragma once

#include <array>
#include <string_view>

namespace host {

// Ids as layouts and players' phones know them; there is no 1.
enum class LANGUAGETYPE { ENGLISH = 0, FRENCH = 2, ITALIAN = 3, GERMAN = 4, SPANISH = 5 };

struct Language {
    std::string_view code;  // of its folders, too
    LANGUAGETYPE id;
};

// Every language of the game, in the order of the flags in the settings. ARCHITECTURE.md tells what another
// one takes.
inline constexpr std::array LANGUAGES{
    Language{"en", LANGUAGETYPE::ENGLISH}, Language{"fr", LANGUAGETYPE::FRENCH},
    Language{"it", LANGUAGETYPE::ITALIAN}, Language{"de", LANGUAGETYPE::GERMAN},
    Language{"es", LANGUAGETYPE::SPANISH}};

}  // namespace host
