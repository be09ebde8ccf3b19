/*
 * Keeps rasterized characters on a few large textures, so that texts can share them. find() looks
 * a glyph up by face, character, size and outline, and on a miss rasterizes it and has pack()
 * place it on a shelf of the newest page. beginFrame() limits the memory by dropping the oldest
 * page together with its glyphs, which are rasterized again when next asked for. It has to run
 * before the glyphs of a frame are looked up, as it ends the life of references from find().
 */
#include "engine/graphics/GlyphAtlas.h"

#include <algorithm>
#include <array>

namespace engine {

static constexpr int PAGE_WIDTH = 2048;
static constexpr int PAGE_HEIGHT = 1024;
// Pixels between neighbours, so that linear filtering doesn't mix them.
static constexpr int PADDING = 2;
// Checked only between frames: a frame that needs more pages gets them.
static constexpr std::size_t MAX_ATLAS_PAGES = 3;

int GlyphAtlas::pixelSizeFor(float pixels) {
    // Pixel sizes in which texts are rasterized. Small texts are rasterized larger and scaled down, which
    // spaces their letters evenly.
    constexpr std::array<int, 21> STEPS{16,  20,  24,  28,  32,  40,  48,  56,  64,  80, 96,
                                        112, 128, 160, 192, 224, 256, 320, 384, 448, 512};
    // 20 pixels want 32 and get 32, 30 want 48 and get 48, 200 get 224. The minimum of 102
    // continues from 64 * 1.6 = 102.4, so that a text growing past 64 pixels doesn't fall back to
    // a smaller step. Above 512 the largest step is scaled up.
    const float wanted = pixels <= 64 ? pixels * 1.6F : std::max(pixels, 102.0F);
    const auto* step = std::lower_bound(STEPS.begin(), STEPS.end(), wanted);
    return step == STEPS.end() ? STEPS.back() : *step;
}

const GlyphAtlas::Glyph& GlyphAtlas::find(const Typeface& face, char32_t character, int pixelSize,
                                          int outline) {
    // The character has bits 0 to 23, the pixel size 24 to 35, the outline 36 to 47 and the face
    // the rest. Size and outline must stay below 4096, or they would run into the next field.
    const std::uint64_t key = std::uint64_t{character} | static_cast<std::uint64_t>(pixelSize) << 24 |
                              static_cast<std::uint64_t>(outline) << 36 |
                              static_cast<std::uint64_t>(face.number()) << 48;
    const auto found = glyphs_.find(key);
    if (found != glyphs_.end()) return found->second;
    // References into an unordered_map survive later insertions, so callers may hold several
    // glyphs at once. Invisible glyphs are stored too and have no texture, so no eviction removes
    // them.
    return glyphs_.emplace(key, rasterize(face, character, pixelSize, outline)).first->second;
}

void GlyphAtlas::beginFrame() {
    // Drops at most one page per call. Age counts from the page's creation, not from its last use.
    if (pages_.size() <= MAX_ATLAS_PAGES) return;
    const Texture* oldest = pages_.front().texture.get();
    std::erase_if(glyphs_, [&](const auto& entry) { return entry.second.frame.texture.get() == oldest; });
    pages_.erase(pages_.begin());
}

GlyphAtlas::Glyph GlyphAtlas::rasterize(const Typeface& face, char32_t character, int pixelSize,
                                        int outline) {
    const Typeface::RasterizedGlyph glyph = face.rasterize(character, pixelSize, outline);
    if (glyph.pixels.empty()) return {};
    const auto size = static_cast<float>(pixelSize);
    const SpriteFrame frame = pack(glyph.pixels);
    // Divides by the pixel size to get lengths for a font size of 1: at 32 pixels, a glyph 16
    // pixels wide has a width of 0.5.
    return {frame,
            {glyph.origin.x / size, glyph.origin.y / size, frame.pixels.width / size,
             frame.pixels.height / size}};
}

SpriteFrame GlyphAtlas::pack(const Pixels& pixels) {
    const int width = pixels.width() + PADDING;
    // Rounds up to a multiple of 8, so that glyphs of similar height share shelves: 21 pixels give
    // 24, and 30 give 32.
    const int height = (pixels.height() + PADDING + 7) / 8 * 8;
    if (width > PAGE_WIDTH || height > PAGE_HEIGHT) return {};

    // Uses the newest atlas page, and a shelf that is not much too high.
    Shelf* shelf = nullptr;
    if (!pages_.empty()) {
        auto& shelves = pages_.back().shelves;
        const auto fits = [&](const Shelf& s) {
            // A glyph that needs 24 also takes a shelf of 32, but none of 40, where too much would
            // stay empty.
            return s.height >= height && s.height <= height * 4 / 3 && s.usedWidth + width <= PAGE_WIDTH;
        };
        const auto found = std::find_if(shelves.begin(), shelves.end(), fits);
        if (found != shelves.end()) shelf = &*found;
    }
    if (!shelf) {
        // Shelves are stacked downwards, so the end of the last one is where the next begins.
        const auto nextTop = [](const AtlasPage& page) {
            return page.shelves.empty() ? PADDING : page.shelves.back().top + page.shelves.back().height;
        };
        // Older pages are not filled any further, even if they have room left.
        if (pages_.empty() || nextTop(pages_.back()) + height > PAGE_HEIGHT) {
            pages_.push_back({std::make_shared<Texture>(PAGE_WIDTH, PAGE_HEIGHT), {}});
        }
        AtlasPage& page = pages_.back();
        page.shelves.push_back({nextTop(page), height, PADDING});
        shelf = &page.shelves.back();
    }
    const auto& texture = pages_.back().texture;
    texture->writePixels(device_, shelf->usedWidth, shelf->top, pixels.width(), pixels.height(),
                         pixels.row(0));
    const Size size{static_cast<float>(pixels.width()), static_cast<float>(pixels.height())};
    const SpriteFrame frame{
        texture,
        {static_cast<float>(shelf->usedWidth), static_cast<float>(shelf->top), size.width, size.height},
        size,
        {0, 0, size.width, size.height}};
    // `width` includes the padding, which leaves the gap to the next glyph.
    shelf->usedWidth += width;
    return frame;
}

}  // namespace engine
