#pragma once

#include <optional>
#include <string>
#include <string_view>

// What players at a table say to each other travels as one line of text: a phrase as it is, or a face by
// its number.
namespace slots::ChatText {

inline constexpr const char* FACES_SHEET = "Common/ChatWidget/faces.plist";

// "#ChatIcon_7"
std::string faceMessage(int face);
bool isFace(std::string_view message);
// The face's picture; nothing for what is no number of a face that there is: the line comes from another
// player.
std::optional<std::string> facePicture(std::string_view message);

}  // namespace slots::ChatText
