/*
 * Decodes UTF-8 into code points and shortens it at character boundaries. Both functions recognise
 * the inner bytes of a character by their top bits, 10.
 */
#include "engine/base/Utf8.h"

namespace engine {
namespace {

// Whether the byte continues a character.
bool isContinuationByte(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

}  // namespace

std::u32string decodeUtf8(std::string_view text) {
    std::u32string result;
    for (std::size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i++]);
        int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
        // Keeps the payload bits of the first byte. For C3 A9 that is C3 & 1F = 3, and the loop
        // makes it 3 << 6 | 29 = E9, "é".
        char32_t value = more == 0 ? first : first & (0x3FU >> more);
        for (; more > 0 && i < text.size() && isContinuationByte(text[i]); --more) {
            value = value << 6 | (static_cast<unsigned char>(text[i++]) & 0x3FU);
        }
        const bool broken = more > 0 || isContinuationByte(static_cast<char>(first)) || value > 0x10FFFF;
        result.push_back(broken ? U'\uFFFD' : value);
    }
    return result;
}

std::string_view truncateUtf8(std::string_view text, std::size_t maxBytes) {
    // From here on `text[maxBytes]` exists. It is the first byte to be cut off, and if it
    // continues a character, the cut moves back to that character's start.
    if (text.size() <= maxBytes) return text;
    while (maxBytes > 0 && isContinuationByte(text[maxBytes])) --maxBytes;
    return text.substr(0, maxBytes);
}

}  // namespace engine
