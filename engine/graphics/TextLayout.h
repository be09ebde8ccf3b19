#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {

class Typeface;

enum class Align { Left, Center, Right };
enum class VerticalAlign { Top, Center, Bottom };

// Positions of the characters of a text, wrapped and aligned.
struct TextLayout {
    struct Glyph {
        char32_t character = 0;
        Point pen;  // on the base line, from the lower left corner of the box
    };
    struct Style {
        float size = 20;
        Size box;  // width 0: no wrap; height 0: as high as the text
        Align align = Align::Left;
        VerticalAlign vertical = VerticalAlign::Center;
    };

    Size size;
    std::vector<Glyph> glyphs;

    static TextLayout of(std::string_view text, const Typeface& face, const Style& style);
};

}  // namespace engine
