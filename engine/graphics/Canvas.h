#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/base/Geometry.h"
#include "engine/graphics/Texture.h"

struct SDL_Renderer;

namespace engine {

class Device;
class GlyphAtlas;
struct Painter;

enum class Blend {
    Normal,
    Add,
    Brighten,  // source x destination + destination
    Mask,      // destination x opacity of the source
};

// Draws a frame in few draw calls. Clips cut the shapes themselves, so they need none.
class Canvas {
  public:
    explicit Canvas(SDL_Renderer* renderer);
    ~Canvas();

    // Begins a frame. The screen is fitted into the window, with black borders if their aspect ratios differ.
    void begin(Size screen);
    void end();

    // State of the node that is being drawn. Nodes that change it restore it.
    void setTransform(const Transform& world);
    const Transform& transform() const;
    struct Tint {
        Color color;
        float opacity = 1;
    };
    void setTint(Color color, float opacity);  // 0 to 1, parents included
    Tint tint() const;

    void setBlend(Blend blend);  // until the next setTint()
    void drawSpriteFrame(const SpriteFrame& frame, Rect where, bool flipX = false);
    // Draws only `source` of the sprite frame (in points, from its lower left), stretched to `where`.
    void drawSpriteFramePart(const SpriteFrame& frame, Rect source, Rect where);
    // Draws in `color` instead of the node's colour. The node's opacity still applies.
    void drawSpriteFrameInColor(const SpriteFrame& frame, Rect where, Color color);
    // Enlarges only edges and middle. slice: left, bottom, right and top margin in points.
    void drawNineSlice(const SpriteFrame& frame, Rect where, const Rect& slice);
    // Draws the part of the sprite frame that lies within a convex outline. soft: with smooth edges.
    void drawSpriteFrameInPolygon(const SpriteFrame& frame, Rect where, std::span<const Point> outline,
                                  bool soft = true);
    void drawRect(Rect where, Color color);
    void drawLine(std::span<const Point> points, float width, Color color);
    // Draws a free quad: corners and their colours from the lower left, counter-clockwise.
    void drawQuad(const SpriteFrame& frame, const Point corners[4], const Color colors[4]);

    // Clips to the bounding box of `where` on the window. Nested clips intersect.
    void pushClip(Rect where);
    void popClip();
    // Shows what is drawn until popMask() only where the mask is opaque. A mask with transparent parts takes
    // extra draw calls.
    void pushMask(const SpriteFrame& mask, Rect where);
    void popMask(const SpriteFrame& mask, Rect where);

    // Returns the number of window pixels for one unit of the current node's coordinates.
    float pixelsPerUnit() const;
    GlyphAtlas& glyphs();
    const std::shared_ptr<Device>& device() const;
    // Statistics of the last finished frame.
    int drawCalls() const;
    float overdraw() const;  // filled pixels divided by those of the screen; limits weak cards

  private:
    std::unique_ptr<Painter> painter_;
};

}  // namespace engine
