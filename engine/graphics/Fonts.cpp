/*
 * Measures and rasterizes characters with SDL_ttf. Fonts maps a font name to a file and opens one
 * Typeface for each file. A Typeface measures at one fixed size and stores the results as
 * fractions of it, while rasterize() draws at the size asked for with a second font handle. If a
 * font can't be opened, the lengths fall back to fixed guesses and rasterize() returns an empty
 * glyph, so texts keep a layout but stay invisible.
 */
#include "engine/graphics/Fonts.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <string_view>

#include "engine/base/Log.h"

namespace engine {
namespace {

constexpr int METRICS_SIZE = 200;

constexpr std::array<std::string_view, 2> FONT_FOLDERS{"/usr/share/fonts/truetype/lato/",
                                                       "/usr/share/fonts/lato/"};

std::string fontFileFor(const std::string& name) {
    return name == "Helvetica Neue LT std-Medium" ? "Lato-Medium.ttf" : "Lato-Black.ttf";
}

std::string fontPathOf(const std::string& file) {
    for (const std::string_view folder : FONT_FOLDERS) {
        const std::string path = std::string(folder) + file;
        if (std::filesystem::exists(path)) return path;
    }
    Log::errorOnce("font not found: " + file + " (install the package fonts-lato)");
    // The bare name is still tried, relative to the working directory.
    return file;
}

TTF_Font* openFont(const std::string& file, int size) {
    TTF_Font* font = TTF_OpenFont(file.c_str(), size);
    // Disables hinting, which would shift the edges differently at each size, so that growing texts would
    // tremble.
    if (font) TTF_SetFontHinting(font, TTF_HINTING_NONE);
    return font;
}

Pixels toAlphaMask(const SDL_Surface& surface) {
    const auto alphaAt = [&](int x, int y) {
        // Byte 3 of a pixel is its opacity, as SDL_ttf renders blended text in ARGB words, which
        // are stored with the lowest byte first.
        return static_cast<const std::uint8_t*>(surface.pixels)[y * surface.pitch + x * 4 + 3];
    };
    int left = surface.w;
    int right = 0;
    int top = surface.h;
    int bottom = 0;
    for (int y = 0; y < surface.h; ++y) {
        for (int x = 0; x < surface.w; ++x) {
            if (alphaAt(x, y) == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = y + 1;
        }
    }
    // Without a visible pixel, `left` is still the width and `right` still 0.
    if (left >= right) return {};
    Pixels result(right - left, bottom - top);
    for (int y = top; y < bottom; ++y) {
        for (int x = left; x < right; ++x) {
            // Repeats the opacity in all four bytes: 0x80 becomes 0x80808080.
            result.row(y - top)[x - left] = alphaAt(x, y) * 0x01010101U;  // premultiplied white
        }
    }
    return result;
}

}  // namespace

// Two handles of the same file: rasterize() changes size and outline of its own, which would
// distort the measurements if they shared one.
Typeface::Typeface(int number, const std::string& file)
    : number_(number), metricsFont_(openFont(file, METRICS_SIZE)), rasterFont_(openFont(file, METRICS_SIZE)) {
    int top = 0;
    if (metricsFont_ &&
        TTF_GlyphMetrics32(metricsFont_, 'H', nullptr, nullptr, nullptr, &top, nullptr) == 0) {
        capHeight_ = static_cast<float>(top) / METRICS_SIZE;
    }
}

Typeface::~Typeface() {
    if (metricsFont_) TTF_CloseFont(metricsFont_);
    if (rasterFont_) TTF_CloseFont(rasterFont_);
}

float Typeface::advance(char32_t character) const {
    // The 0.5 stays in the map if the character can't be measured, so a failure isn't tried again
    // either.
    const auto [entry, isNew] = advances_.try_emplace(character, 0.5F);
    int advance = 0;
    if (isNew && metricsFont_ &&
        TTF_GlyphMetrics32(metricsFont_, character, nullptr, nullptr, nullptr, nullptr, &advance) == 0) {
        entry->second = static_cast<float>(advance) / METRICS_SIZE;
    }
    return entry->second;
}

float Typeface::kerning(char32_t left, char32_t right) const {
    // A `left` of 0 means that there is no character before.
    if (!metricsFont_ || left == 0) return 0;
    // The left character takes the upper 32 bits, so that "AV" and "VA" have different keys.
    const auto [entry, isNew] = kernings_.try_emplace(std::uint64_t{left} << 32 | right, 0.0F);
    if (isNew) {
        entry->second =
            static_cast<float>(TTF_GetFontKerningSizeGlyphs32(metricsFont_, left, right)) / METRICS_SIZE;
    }
    return entry->second;
}

Typeface::RasterizedGlyph Typeface::rasterize(char32_t character, int pixelSize, int outline) const {
    int left = 0;
    int bottom = 0;
    if (!rasterFont_ || TTF_SetFontSize(rasterFont_, pixelSize) != 0) return {};
    // Measures without the outline, which then adds `outline` pixels on each side. With left 3,
    // bottom -4 and an outline of 2, the origin is (1, -6). It fits the picture because
    // toAlphaMask() cuts the margins off.
    TTF_SetFontOutline(rasterFont_, 0);
    TTF_GlyphMetrics32(rasterFont_, character, &left, nullptr, &bottom, nullptr, nullptr);
    TTF_SetFontOutline(rasterFont_, outline);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        TTF_RenderGlyph32_Blended(rasterFont_, character, {255, 255, 255, 255}), SDL_FreeSurface);
    if (!surface) return {};
    return {toAlphaMask(*surface),
            {static_cast<float>(left - outline), static_cast<float>(bottom - outline)}};
}

Fonts::Fonts() {
    if (TTF_Init() != 0) Log::errorOnce(std::string("cannot initialize SDL_ttf: ") + TTF_GetError());
}

Fonts::~Fonts() {
    // The typefaces close their fonts, which has to happen before TTF_Quit(). As a member, the map
    // would be destroyed only after this body.
    faces_.clear();
    TTF_Quit();
}

const Typeface& Fonts::face(const std::string& name) {
    const std::string file = fontFileFor(name);
    auto& face = faces_[file];
    // The entry already exists here, so numbers start at 1. They stay unique because faces are
    // removed only in the destructor, and GlyphAtlas relies on that for its keys.
    if (!face) face = std::make_unique<Typeface>(static_cast<int>(faces_.size()), fontPathOf(file));
    return *face;
}

}  // namespace engine
