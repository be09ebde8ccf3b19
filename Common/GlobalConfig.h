#pragma once

#include <string>

#include "host/platform/Languages.h"

namespace slots {

using host::LANGUAGETYPE;

inline constexpr int DESIGN_RESOLUTION_WIDTH = 960;
inline constexpr int DESIGN_RESOLUTION_HEIGHT = 640;

inline constexpr const char* NOTENOUGH_CHIPS_TIP = "Oops...not enough chips.";
inline constexpr const char* FOLLOW_BUDDY_TABLE_FULL_TIP = "Current table is full!";

// The one code of a refused command that the game tells from the others.
inline constexpr int NOT_ENOUGH_CHIPS = 2003;

// The text in the player's language. Keys are the English texts; one without translation comes back as it
// is.
std::string I18N(const std::string& key);

LANGUAGETYPE language();

// Folder prefix of localized files, "" or with its separator.
std::string localizedPath();

// A skeleton with words in it: "x/Spine/y" is "x/de/Spine/y" where the language has its own.
std::string localizedSkeleton(const std::string& path);

// Font of nearly every label: heavy letters in English, the default font in the languages whose
// accents it lacks.
std::string GLOBAL_FONT_NAME_IOS();

}  // namespace slots
