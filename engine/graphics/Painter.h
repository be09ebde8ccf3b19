#pragma once

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/graphics/Batcher.h"
#include "engine/graphics/Box.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/GlyphAtlas.h"
#include "engine/graphics/Polygon.h"

namespace engine {

// Position of the trimmed part of a sprite frame, in node coordinates and on its texture.
struct PlacedSpriteFrame {
    Rect area;
    Point textureTopLeft;      // upper left corner, in texture coordinates
    Point textureBottomRight;  // lower right corner
};

inline PlacedSpriteFrame placeSpriteFrame(const SpriteFrame& frame, Rect where) {
    const float stretchX = frame.size.width > 0 ? where.width / frame.size.width : 0;
    const float stretchY = frame.size.height > 0 ? where.height / frame.size.height : 0;
    const Rect& trimmed = frame.trimmed;
    return {{where.x + trimmed.x * stretchX, where.y + trimmed.y * stretchY, trimmed.width * stretchX,
             trimmed.height * stretchY},
            frame.texture->toTextureCoordinates(frame.pixels.x, frame.pixels.y),
            frame.texture->toTextureCoordinates(frame.pixels.x + frame.pixels.width,
                                                frame.pixels.y + frame.pixels.height)};
}

// Draws for Canvas: transforms sprite frames and shapes to window pixels and cuts them by clips and masks.
// Skips what is invisible, like nodes behind an opaque picture that covers the screen.
struct Painter {
    explicit Painter(SDL_Renderer* renderer);
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    std::shared_ptr<Device> device;
    Batcher batcher;
    GlyphAtlas glyphs;
    Transform world;
    Transform screen;  // design points to window pixels
    Transform toPixels;
    Box visibleArea;  // part of the window in which the screen is visible
    std::vector<Box> clips{{}};
    Color tint;
    float opacity = 1;
    Blend blend = Blend::Normal;
    SDL_BlendMode sdlBlend;
    SDL_Color tintColor{255, 255, 255, 255};
    int drawCalls = 0;       // in this frame so far
    int lastDrawCalls = 0;   // in the last frame
    float filledPixels = 0;  // in this frame so far
    float lastOverdraw = 0;  // in the last frame, in screens

    void applyBlend(Blend wanted);
    SDL_Color premultiply(Color color) const {
        const float share = static_cast<float>(color.a) * opacity / 255;
        const auto channel = [share](std::uint8_t c) {
            const float rounded = static_cast<float>(c) * share + 0.5F;
            return static_cast<std::uint8_t>(rounded);
        };
        return {channel(color.r), channel(color.g), channel(color.b),
                blend == Blend::Add ? std::uint8_t{0} : channel(255)};
    }
    float pixelsPerUnit() const;
    float halfPixel() const { return 0.5F / std::max(pixelsPerUnit(), 0.001F); }

    static bool isDrawable(const SpriteFrame& frame) { return frame.texture && !frame.texture->hasFailed(); }
    // Draws a picture, with a fast path for pictures that no clip cuts.
    void drawPicture(Texture* texture, const Rect& area, Point textureTopLeft, Point textureBottomRight,
                     SDL_Color color);
    SDL_Vertex toVertex(Point local, SDL_Color color, const PlacedSpriteFrame* placed = nullptr) const;
    // Draws a convex shape in window pixels, in plain colour if there is no texture.
    void drawPolygon(Texture* texture, std::span<const SDL_Vertex> corners);
    // Fills a convex outline whose colour fades out over one pixel: smooth edges without multisampling.
    void drawSmoothPolygon(Texture* texture, std::span<const Point> outline, SDL_Color color,
                           const PlacedSpriteFrame* placed);
    void flush();

    // Returns a texture as large as the window, to draw on until popLayer().
    SDL_Texture* pushLayer();
    // Draws the clipped part of the top layer onto the layer below it, or onto the window.
    void popLayer();

    // Whether drawing in this colour changes nothing.
    bool isInvisible(SDL_Color color) const {
        return (color.r | color.g | color.b | color.a) == 0 && blend != Blend::Mask;
    }
    // Whether an opaque shape in this box and colour hides everything behind it, which then need not be drawn
    // or loaded.
    bool coversScreen(const Box& box, SDL_Color color) const;
    void discard();
    // Whether the mask has no transparent parts and is not rotated, so that a clip can replace it.
    bool isOpaqueMask(const SpriteFrame& mask) const;

  private:
    // Adds the visible share of a shape within `box` to the overdraw statistics. area: all its pixels.
    void countPixels(float area, const Box& box);

    bool isAxisAligned() const { return toPixels.b == 0 && toPixels.c == 0; }
    // Whether the visible part of the texture, enlarged by one pixel on each side, may have transparent
    // pixels. Smoothing mixes in these neighbours.
    bool isTransparent(const Texture& texture, const SDL_Vertex corners[4]) const;

    float queuedPixels_ = 0;            // pixels of the quads that the batcher holds
    std::vector<SDL_Texture*> layers_;  // textures for masked drawing, one for each depth
    std::size_t layerDepth_ = 0;
    Polygon scratch_;  // reused to avoid allocations
};

}  // namespace engine
