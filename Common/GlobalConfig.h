#pragma once

#include <string>

#include "host/platform/Languages.h"

namespace slots {

using host::LANGUAGETYPE;

inline constexpr int DESIGN_RESOLUTION_WIDTH = 960;
inline constexpr int DESIGN_RESOLUTION_HEIGHT = 640;

inline constexpr const char* NOTENOUGH_CHIPS_TIP = "Oops...not enough chips.";
inline constexpr const char* FOLLOW_BUDDY_TABLE_FULL_TIP = "Current table is full!";

// Error code of a command for which the player has too few chips.
inline constexpr int NOT_ENOUGH_CHIPS = 2003;

// Returns the text in the player's language. The English text is the key, and is returned if there is no
// translation.
std::string I18N(const std::string& key);

LANGUAGETYPE language();

// Returns the folder of localized files, such as "fr/".
std::string localizedPath();

// Returns the path of a skeleton that contains words: "x/Spine/y", or "x/de/Spine/y" if the language has its
// own.
std::string localizedSkeleton(const std::string& path);

// Returns the font for most labels.
std::string GLOBAL_FONT_NAME_IOS();

}  // namespace slots
