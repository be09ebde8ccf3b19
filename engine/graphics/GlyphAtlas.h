#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/graphics/Fonts.h"
#include "engine/graphics/Texture.h"

namespace engine {

// Rasterized characters of all fonts and sizes in use, on shared atlas pages.
class GlyphAtlas {
  public:
    explicit GlyphAtlas(std::shared_ptr<Device> device) : device_(std::move(device)) {}

    struct Glyph {
        SpriteFrame frame;  // no texture: invisible, like a space
        Rect bounds;        // from the pen on the base line, for a font size of 1
    };
    const Glyph& find(const Typeface& face, char32_t character, int pixelSize, int outline);
    // Called once a frame. Evicts the oldest atlas page if there are too many.
    void beginFrame();

    // Returns the size in which to rasterize a text of so many pixels. It grows in steps, so that a growing
    // text isn't rasterized again each frame.
    static int pixelSizeFor(float pixels);

  private:
    struct Shelf {
        int top = 0;
        int height = 0;
        int usedWidth = 0;
    };
    struct AtlasPage {
        std::shared_ptr<Texture> texture;
        std::vector<Shelf> shelves;
    };

    Glyph rasterize(const Typeface& face, char32_t character, int pixelSize, int outline);
    SpriteFrame pack(const Pixels& pixels);

    std::shared_ptr<Device> device_;
    std::vector<AtlasPage> pages_;
    std::unordered_map<std::uint64_t, Glyph> glyphs_;
};

}  // namespace engine
