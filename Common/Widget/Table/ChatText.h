#pragma once

#include <optional>
#include <string>
#include <string_view>

// Text format of the chat messages at a table: phrases as they are, faces like "#ChatIcon_7".
namespace slots::ChatText {

inline constexpr const char* FACES_SHEET = "Common/ChatWidget/faces.plist";
inline constexpr int FACES_PER_SET = 21;
inline constexpr int SAD_FACE_OFFSET = 1000;  // added to the numbers of the sad set

std::string faceMessage(int face);
bool isFace(std::string_view message);
// Returns the picture of the face. Returns nothing if the message, which comes from another player, does not
// contain the number of an existing face.
std::optional<std::string> facePicture(std::string_view message);

}  // namespace slots::ChatText
