#pragma once

#include <SDL_ttf.h>

#include <map>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/Geometry.h"
#include "engine/graphics/Pixels.h"

namespace engine {

// A font file in all sizes. Lengths are fractions of the font size, so that a text has the same proportions
// at every size.
class Typeface {
  public:
    Typeface(int number, const std::string& file);
    ~Typeface();
    Typeface(const Typeface&) = delete;
    Typeface& operator=(const Typeface&) = delete;

    int number() const { return number_; }
    float advance(char32_t character) const;
    float kerning(char32_t left, char32_t right) const;
    float capHeight() const { return capHeight_; }

    // A character as white pixels without empty margins. origin: from the pen on the base line to the lower
    // left corner, in pixels.
    struct RasterizedGlyph {
        Pixels pixels;
        Point origin;
    };
    RasterizedGlyph rasterize(char32_t character, int pixelSize, int outline) const;

  private:
    int number_;
    TTF_Font* metricsFont_ = nullptr;  // fixed at one large size
    TTF_Font* rasterFont_ = nullptr;
    float capHeight_ = 0.7F;
    mutable std::unordered_map<char32_t, float> advances_;
    mutable std::unordered_map<std::uint64_t, float> kernings_;
};

// Typefaces by the font names that texts use, with free fonts in their place. Unknown names give the default
// typeface.
class Fonts {
  public:
    Fonts();
    ~Fonts();
    Fonts(const Fonts&) = delete;
    Fonts& operator=(const Fonts&) = delete;

    const Typeface& face(const std::string& name);

  private:
    std::map<std::string, std::unique_ptr<Typeface>> faces_;  // by file
};

}  // namespace engine
