/*
 * Writes and reads the text form of faces in chat messages; facePicture checks the number before
 * it names a picture.
 */
#include "Common/Widget/Table/ChatText.h"

#include <charconv>

namespace slots::ChatText {
namespace {

constexpr std::string_view PREFIX = "#ChatIcon_";

}  // namespace

std::string faceMessage(int face) {
    return std::string(PREFIX) + std::to_string(face);
}

bool isFace(std::string_view message) {
    return message.starts_with(PREFIX);
}

std::optional<std::string> facePicture(std::string_view message) {
    // Rules out a message without digits and keeps substr within the text. The prefix itself is
    // compared in isFace only.
    if (message.size() <= PREFIX.size()) return {};
    const std::string_view digits = message.substr(PREFIX.size());
    int face = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), face);
    // Maps both sets to 1 to 21: 1005 becomes 5. 22 and 1000 stay as they are and are refused
    // below, as is text after the number.
    const int inSet = face > SAD_FACE_OFFSET ? face - SAD_FACE_OFFSET : face;
    if (error != std::errc() || end != digits.end() || inSet < 1 || inSet > FACES_PER_SET) return {};
    return "chat_" + std::to_string(face) + ".png";
}

}  // namespace slots::ChatText
