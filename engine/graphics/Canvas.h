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

// Collects everything of a frame into as few draw calls as possible. Clips cut the shapes themselves, so that
// they cost no draw call either.
class Canvas {
  public:
    explicit Canvas(SDL_Renderer* renderer);
    ~Canvas();

    // The screen is fitted into the window, with black borders when their shapes differ.
    void begin(Size screen);
    void end();

    // State of the node that is being drawn, set by the tree walk.
    void setTransform(const Transform& world);
    const Transform& transform() const;
    struct Tint {
        Color color;
        float opacity = 1;
    };
    void setTint(Color color, float opacity);  // opacity 0 to 1, parents included
    Tint tint() const;

    void setBlend(Blend blend);  // until the next setTint
    void drawSpriteFrame(const SpriteFrame& frame, Rect where, bool flipX = false);
    // Only `source` of the picture (points, from its lower left), stretched to `where`.
    void drawSpriteFramePart(const SpriteFrame& frame, Rect source, Rect where);
    // In a colour of its own instead of the node's; the node's opacity holds.
    void drawSpriteFrameInColor(const SpriteFrame& frame, Rect where, Color color);
    // Corners keep their size, edges and middle stretch. slice: left, bottom, right, top in points.
    void drawNineSlice(const SpriteFrame& frame, Rect where, const Rect& slice);
    // The piece of the picture within a convex outline; soft: with smooth edges.
    void drawSpriteFrameInPolygon(const SpriteFrame& frame, Rect where, std::span<const Point> outline,
                                  bool soft = true);
    void drawRect(Rect where, Color color);
    void drawLine(std::span<const Point> points, float width, Color color);
    // Free shapes: four corners (lower left, lower right, upper right, upper left) with their own colours.
    void drawQuad(const SpriteFrame& frame, const Point corners[4], const Color colors[4]);

    // In the current node's coordinates; clips nest and intersect.
    void pushClip(Rect where);
    void popClip();
    // What is drawn in between shows only where the picture is opaque. Holes in it cost three draw calls.
    void pushMask(const SpriteFrame& mask, Rect where);
    void popMask(const SpriteFrame& mask, Rect where);

    // Window pixels for one unit of the current node's coordinates.
    float pixelsPerUnit() const;
    GlyphAtlas& glyphs();
    const std::shared_ptr<Device>& device() const;
    // Of the last finished frame.
    int drawCalls() const;
    float overdraw() const;  // how many times it has covered the screen: what a weak card feels

  private:
    std::unique_ptr<Painter> painter_;
};

}  // namespace engine
