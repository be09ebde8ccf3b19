#include "engine/graphics/GlyphAtlas.h"

#include <algorithm>
#include <array>

namespace engine {

static constexpr int PAGE_WIDTH = 2048;
static constexpr int PAGE_HEIGHT = 1024;
static constexpr int GAP = 2;
static constexpr std::size_t MOST_PAGES = 3;

int GlyphPages::pixelSizeFor(float pixels) {
    // Small texts are drawn up to twice as large and shrunk: that spaces their letters evenly.
    constexpr std::array<int, 21> STEPS{16,  20,  24,  28,  32,  40,  48,  56,  64,  80, 96,
                                        112, 128, 160, 192, 224, 256, 320, 384, 448, 512};
    const float wanted = pixels <= 64 ? pixels * 1.6F : std::max(pixels, 102.0F);
    const auto* step = std::lower_bound(STEPS.begin(), STEPS.end(), wanted);
    return step == STEPS.end() ? STEPS.back() : *step;
}

const GlyphPages::Glyph& GlyphPages::find(const Typeface& face, char32_t character, int pixelSize,
                                          int outline) {
    const std::uint64_t key = std::uint64_t{character} | static_cast<std::uint64_t>(pixelSize) << 24 |
                              static_cast<std::uint64_t>(outline) << 36 |
                              static_cast<std::uint64_t>(face.number()) << 48;
    const auto found = glyphs_.find(key);
    if (found != glyphs_.end()) return found->second;
    return glyphs_.emplace(key, make(face, character, pixelSize, outline)).first->second;
}

void GlyphPages::beginFrame() {
    if (pages_.size() <= MOST_PAGES) return;
    const Texture* oldest = pages_.front().texture.get();
    std::erase_if(glyphs_, [&](const auto& entry) { return entry.second.frame.texture.get() == oldest; });
    pages_.erase(pages_.begin());
}

GlyphPages::Glyph GlyphPages::make(const Typeface& face, char32_t character, int pixelSize, int outline) {
    const Typeface::Drawn drawn = face.draw(character, pixelSize, outline);
    if (drawn.pixels.empty()) return {};
    const auto size = static_cast<float>(pixelSize);
    const Frame frame = store(drawn.pixels);
    return {frame,
            {drawn.origin.x / size, drawn.origin.y / size, frame.pixels.width / size,
             frame.pixels.height / size}};
}

Frame GlyphPages::store(const Pixels& pixels) {
    const int width = pixels.width() + GAP;
    const int height = (pixels.height() + GAP + 7) / 8 * 8;
    if (width > PAGE_WIDTH || height > PAGE_HEIGHT) return {};

    // The newest page, on a shelf that is not much too high.
    Shelf* shelf = nullptr;
    if (!pages_.empty()) {
        auto& shelves = pages_.back().shelves;
        const auto fits = [&](const Shelf& s) {
            return s.height >= height && s.height <= height * 4 / 3 && s.used + width <= PAGE_WIDTH;
        };
        const auto found = std::find_if(shelves.begin(), shelves.end(), fits);
        if (found != shelves.end()) shelf = &*found;
    }
    if (!shelf) {
        const auto nextTop = [](const Page& page) {
            return page.shelves.empty() ? GAP : page.shelves.back().top + page.shelves.back().height;
        };
        if (pages_.empty() || nextTop(pages_.back()) + height > PAGE_HEIGHT) {
            pages_.push_back({std::make_shared<Texture>(PAGE_WIDTH, PAGE_HEIGHT), {}});
        }
        Page& page = pages_.back();
        page.shelves.push_back({nextTop(page), height, GAP});
        shelf = &page.shelves.back();
    }
    const auto& texture = pages_.back().texture;
    texture->writePixels(device_, shelf->used, shelf->top, pixels.width(), pixels.height(), pixels.row(0));
    const Size size{static_cast<float>(pixels.width()), static_cast<float>(pixels.height())};
    const Frame frame{
        texture,
        {static_cast<float>(shelf->used), static_cast<float>(shelf->top), size.width, size.height},
        size,
        {0, 0, size.width, size.height}};
    shelf->used += width;
    return frame;
}

}  // namespace engine
