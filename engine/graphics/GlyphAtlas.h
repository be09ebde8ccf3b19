#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/graphics/Fonts.h"
#include "engine/graphics/Texture.h"

namespace engine {

// Characters that have been drawn, in every size that was needed, on common textures: all texts of a screen
// share one.
class GlyphPages {
  public:
    explicit GlyphPages(std::shared_ptr<Device> device) : device_(std::move(device)) {}

    struct Glyph {
        Frame frame;  // no texture: nothing to see, a space
        Rect place;   // from the pen on the base line, for a font size of 1
    };
    const Glyph& find(const Typeface& face, char32_t character, int pixelSize, int outline);
    // The oldest characters are forgotten when they fill too many pages.
    void beginFrame();

    // The size to draw in for a text of so many pixels: a little larger, in steps, so that a growing text
    // stays sharp without a new drawing each frame.
    static int pixelSizeFor(float pixels);

  private:
    struct Shelf {
        int top = 0;
        int height = 0;
        int used = 0;
    };
    struct Page {
        std::shared_ptr<Texture> texture;
        std::vector<Shelf> shelves;
    };

    Glyph make(const Typeface& face, char32_t character, int pixelSize, int outline);
    Frame store(const Pixels& pixels);

    std::shared_ptr<Device> device_;
    std::vector<Page> pages_;
    std::unordered_map<std::uint64_t, Glyph> glyphs_;
};

}  // namespace engine
