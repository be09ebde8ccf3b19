#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "engine/graphics/Texture.h"

namespace engine {

// A font whose characters are pictures on one atlas page. Lengths are in points.
class BitmapFont {
  public:
    struct Glyph {
        SpriteFrame frame;
        Point offset;  // of the upper left corner, from the pen at the top of the line, y down
        float advance = 0;
    };

    // Returns null and logs a line if the file is missing or broken.
    static std::shared_ptr<const BitmapFont> load(const std::string& path);

    const Glyph* find(char32_t character) const;
    float lineHeight() const { return lineHeight_; }

  private:
    float lineHeight_ = 0;
    std::unordered_map<char32_t, Glyph> glyphs_;
};

}  // namespace engine
