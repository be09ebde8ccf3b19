#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/base/Geometry.h"
#include "engine/graphics/Texture.h"

struct SDL_Renderer;

namespace engine {

enum class Blend {
    Normal,
    Add,
    Brighten,  // source x destination + destination
};

// Collects everything of a frame into as few draw calls as possible: neighbours with the same texture, blend
// and clip become one.
class Canvas {
  public:
    explicit Canvas(SDL_Renderer* renderer);
    ~Canvas();

    void begin(Size screen);
    void end();

    // State of the node that is being drawn, set by the tree walk.
    void setTransform(const Transform& world);
    const Transform& transform() const;
    void setTint(Color color, float opacity);  // opacity 0 to 1, parents included

    void setBlend(Blend blend);
    void frame(const Frame& frame, Rect where, bool flipX = false, bool flipY = false);
    // Corners keep their size, edges and middle stretch. slice: left, bottom, right, top in points.
    void nineSlice(const Frame& frame, Rect where, const Rect& slice);
    void rect(Rect where, Color color);
    void line(std::span<const Point> points, float width, Color color);
    void circle(Point center, float radius, Color color);
    // Free shapes: four corners (lower left, lower right, upper right, upper left) with their own colours.
    void quad(const Frame& frame, const Point corners[4], const Color colors[4]);

    // In the current node's coordinates; clips nest and intersect.
    void pushClip(Rect where);
    void popClip();

    int drawCalls() const;  // of the last finished frame

  private:
    struct Batch;
    std::unique_ptr<Batch> batch_;
};

}  // namespace engine
