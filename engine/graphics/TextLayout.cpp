/*
 * Turns UTF-8 text into glyph positions. The text is split at line breaks, each paragraph is
 * wrapped to the box, and the measured lines are then placed from top to bottom with y pointing
 * up. Measuring and placing must add up kerning and advances in the same way, or aligned lines
 * would be off.
 */
#include "engine/graphics/TextLayout.h"

#include <algorithm>

#include "engine/base/Utf8.h"
#include "engine/graphics/Fonts.h"

namespace engine {
namespace {

constexpr float LINE_HEIGHT = 1.2F;  // as a factor of the font size

float advanceOf(const Typeface& face, const TextLayout::Style& style, char32_t before, char32_t character) {
    return (face.kerning(before, character) + face.advance(character)) * style.size;
}

float widthOf(std::u32string_view line, const Typeface& face, const TextLayout::Style& style) {
    float width = 0;
    char32_t before = 0;
    for (const char32_t c : line) {
        width += advanceOf(face, style, before, c);
        before = c;
    }
    return width;
}

// Splits a paragraph into lines: at spaces, or within words that are wider than the box.
void wrap(std::u32string_view rest, const Typeface& face, const TextLayout::Style& style,
          std::vector<std::u32string_view>& lines) {
    while (style.box.width > 0 && widthOf(rest, face, style) > style.box.width) {
        float width = 0;
        // After the loop, end is the first character that doesn't fit. Spaces may exceed the
        // width, as the line can be cut there.
        std::size_t end = 0;
        std::size_t lastSpace = 0;
        for (char32_t before = 0; end < rest.size(); before = rest[end++]) {
            if (rest[end] == U' ') {
                lastSpace = end;
            } else if (width + advanceOf(face, style, before, rest[end]) > style.box.width) {
                break;
            }
            width += advanceOf(face, style, before, rest[end]);
        }
        if (end == rest.size()) break;  // keeps the line, as only spaces exceed the width
        // If five characters fit, "to be or" is cut at its second space into "to be" and "or", and
        // the space is dropped. Without a space after the first character the word itself is cut,
        // by at least one character, so that the loop ends even in a very narrow box.
        const std::size_t cut = lastSpace > 0 ? lastSpace : std::max<std::size_t>(end, 1);
        lines.push_back(rest.substr(0, cut));
        rest.remove_prefix(lastSpace > 0 ? cut + 1 : cut);
    }
    lines.push_back(rest);
}

std::vector<std::u32string_view> linesOf(std::u32string_view text, const Typeface& face,
                                         const TextLayout::Style& style) {
    std::vector<std::u32string_view> lines;
    for (;;) {
        // Without a further line break, end is npos and substr() takes the rest. Empty paragraphs
        // give empty lines, so there is at least one line.
        const std::size_t end = text.find(U'\n');
        wrap(text.substr(0, end), face, style, lines);
        if (end == std::u32string_view::npos) return lines;
        text.remove_prefix(end + 1);
    }
}

template <class Kind>
float leadingShare(Kind align) {  // share of the free space before the text
    // Relies on the order of the enumerators: 0, 1 and 2 give 0, 0.5 and 1.
    return static_cast<float>(static_cast<int>(align)) / 2;
}

}  // namespace

TextLayout TextLayout::of(std::string_view text, const Typeface& face, const Style& style) {
    // The lines are views into this string, so it must outlive them.
    const std::u32string characters = decodeUtf8(text);
    const auto lines = linesOf(characters, face, style);
    std::vector<float> widths;
    for (const auto line : lines) widths.push_back(widthOf(line, face, style));

    const float lineHeight = style.size * LINE_HEIGHT;
    const float height = lineHeight * static_cast<float>(lines.size());
    TextLayout layout;
    layout.size.width =
        style.box.width > 0 ? style.box.width : *std::max_element(widths.begin(), widths.end());
    layout.size.height = style.box.height > 0 ? style.box.height : height;

    // Centres capitals and digits vertically in their line.
    const float baselineOffset = (lineHeight + face.capHeight() * style.size) / 2;
    // A box 100 high with 48 of centred text starts at 100 - 52 / 2 = 74. Text higher than the box
    // makes the free space negative, and centred text then sticks out equally at both ends.
    float top = layout.size.height - (layout.size.height - height) * leadingShare(style.vertical);
    for (std::size_t i = 0; i < lines.size(); ++i, top -= lineHeight) {
        float x = (layout.size.width - widths[i]) * leadingShare(style.align);
        char32_t before = 0;
        for (const char32_t c : lines[i]) {
            x += face.kerning(before, c) * style.size;
            // Spaces get no glyph but still move the pen.
            if (c != U' ') layout.glyphs.push_back({c, {x, top - baselineOffset}});
            x += face.advance(c) * style.size;
            before = c;
        }
    }
    return layout;
}

}  // namespace engine
