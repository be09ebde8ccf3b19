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

// Where a picture lies: the drawn part in node coordinates and on its texture.
struct PlacedSpriteFrame {
    Rect area;
    Point textureTopLeft;      // texture place of the upper left
    Point textureBottomRight;  // of the lower right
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

// Draws for the canvas: brings pictures and shapes into window pixels and cuts them by clips and masks.
//
// It leaves out what is invisible: everything behind an opaque picture that covers the screen, and what has
// faded away.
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
    Box visibleArea;  // what the window shows of the screen
    std::vector<Box> clips{{}};
    Color tint;
    float opacity = 1;
    Blend blend = Blend::Normal;
    SDL_BlendMode sdlBlend;
    SDL_Color tintColor{255, 255, 255, 255};
    int drawCalls = 0;       // so far in this frame
    int lastDrawCalls = 0;   // in the one before
    float filledPixels = 0;  // pixels, so far in this frame
    float lastOverdraw = 0;  // in the one before, in screens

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
    // The fast road for pictures: straight into the batch when no clip cuts them.
    void drawPicture(Texture* texture, const Rect& area, Point from, Point to, SDL_Color color);
    SDL_Vertex toVertex(Point local, SDL_Color color, const PlacedSpriteFrame* placed = nullptr) const;
    // Any convex shape in window pixels. Without a texture it is plain colour.
    void drawPolygon(Texture* texture, std::span<const SDL_Vertex> corners);
    // A filled convex outline whose colour fades out over one pixel: smooth edges without multisampling.
    void drawSmoothPolygon(Texture* texture, std::span<const Point> outline, SDL_Color color,
                           const PlacedSpriteFrame* placed);
    void flush();

    // A picture as large as the window, to draw on until closeLayer().
    SDL_Texture* pushLayer();
    // What the clip shows of it goes to the layer below, or to the window.
    void popLayer();

    // Faded out.
    bool isInvisible(SDL_Color color) const {
        return (color.r | color.g | color.b | color.a) == 0 && blend != Blend::Mask;
    }
    // What lies behind a cover need not be drawn or loaded.
    bool coversScreen(const Box& box, SDL_Color color) const;
    void discard();
    // A mask without a hole hides no more than a clip does, which needs no layer.
    bool isOpaqueMask(const SpriteFrame& mask) const;

  private:
    void countPixels(float area, const Box& box);

    bool isAxisAligned() const { return toPixels.b == 0 && toPixels.c == 0; }
    bool drawsOpaque(SDL_Color color) const;
    // Whether something shines through the picture there, or a pixel around, which smoothing mixes in.
    static bool isTransparentIn(const Texture& texture, const SDL_Vertex corners[4], const Box& there);

    float queuedPixels_ = 0;            // pixels that the batcher will fill
    std::vector<SDL_Texture*> layers_;  // what is drawn before a mask cuts it
    std::size_t layerDepth_ = 0;
    Polygon scratch_;  // kept for its memory
};

}  // namespace engine
