/*
 * Draws pictures, shapes and lines given in canvas units with y up, by turning them into vertices
 * in window pixels for the painter. `begin` sets up the frame and `end` sends what is still
 * queued; drawing calls belong between them. Transform, tint, blend mode, clips and layers are
 * shared state in the painter and affect the calls that follow. Clips and masks are stacks, so
 * each push needs its matching pop.
 */
#include "engine/graphics/Canvas.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <utility>
#include <vector>

#include "engine/graphics/Device.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Polygon.h"

namespace engine {

Canvas::Canvas(SDL_Renderer* renderer) : painter_(std::make_unique<Painter>(renderer)) {}

// Defined here because deleting the painter needs its complete type.
Canvas::~Canvas() = default;

void Canvas::begin(Size screen) {
    Painter& p = *painter_;
    SDL_Renderer* renderer = p.device->renderer();
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    const auto windowWidth = static_cast<float>(width);
    const auto windowHeight = static_cast<float>(height);
    // The smaller ratio makes the whole screen fit, and the rest is split evenly between both
    // sides. A screen of 1000 x 500 in a window of 2000 x 1200 gets scale 2, left 0 and top 100.
    const float scale = std::min(windowWidth / screen.width, windowHeight / screen.height);
    const float left = (windowWidth - screen.width * scale) / 2;
    const float top = (windowHeight - screen.height * scale) / 2;
    // The negative scale turns y over: in that example y = 0 lands on pixel row 1100 and y = 500
    // on row 100.
    p.screen = {scale, 0, 0, -scale, left, top + screen.height * scale};
    // Leaves out half a pixel at each edge, so that pictures of exactly this size cover it despite rounding.
    constexpr float ROUNDING = 0.5F;
    p.visibleArea = {std::max(left, 0.0F) + ROUNDING, std::max(top, 0.0F) + ROUNDING,
                     std::min(left + screen.width * scale, windowWidth) - ROUNDING,
                     std::min(top + screen.height * scale, windowHeight) - ROUNDING};
    // Lets drawing extend beyond the edges if the screen fills the window, so that small overlaps need no
    // clipping.
    constexpr float MARGIN = 64;
    // With bars at the sides the clip ends exactly at the screen, so that nothing is drawn into
    // them.
    const float beyondX = left > 0 ? 0 : MARGIN;
    const float beyondY = top > 0 ? 0 : MARGIN;
    // This lowest clip stays for the whole frame, because `pushClip` intersects with the last
    // entry.
    p.clips = {{left - beyondX, top - beyondY, left + screen.width * scale + beyondX,
                top + screen.height * scale + beyondY}};
    p.glyphs.beginFrame();
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    // Must follow the assignment of `p.screen`, which is multiplied into the pixel transform here.
    setTransform({});
    setTint(WHITE, 1);
}

void Canvas::end() {
    // Comes before the counters are read and reset, so that the last quads belong to this frame.
    painter_->flush();
    painter_->lastDrawCalls = std::exchange(painter_->drawCalls, 0);
    painter_->lastOverdraw = std::exchange(painter_->filledPixels, 0.0F) / painter_->visibleArea.area();
}

void Canvas::setTransform(const Transform& world) {
    painter_->world = world;
    // Points go through `world` first and then `screen`. The product is stored, so a new world
    // transform needs this call to take effect.
    painter_->toPixels = painter_->screen * world;
}

const Transform& Canvas::transform() const {
    return painter_->world;
}

void Canvas::setTint(Color color, float opacity) {
    Painter& p = *painter_;
    // The blend mode is part of the check because a new tint also returns to normal blending. Call
    // `setBlend` after `setTint`, not before.
    if (color == p.tint && opacity == p.opacity && p.blend == Blend::Normal) return;
    p.tint = color;
    p.opacity = opacity;
    p.applyBlend(Blend::Normal);
}

Canvas::Tint Canvas::tint() const {
    return {painter_->tint, painter_->opacity};
}

void Canvas::setBlend(Blend blend) {
    painter_->applyBlend(blend);
}

void Canvas::drawSpriteFrame(const SpriteFrame& frame, Rect where, bool flipX) {
    Painter& p = *painter_;
    if (!p.isDrawable(frame)) return;
    PlacedSpriteFrame placed = placeSpriteFrame(frame, where);
    if (flipX) {
        // Mirrors the area within `where`, which matters if trimming has made it smaller. With
        // `where` from 10 to 110 and an area from 20 to 50, the new x is 20 + 100 - 20 - 30 = 70,
        // so the gap of 10 moves from the left to the right.
        placed.area.x = 2 * where.x + where.width - placed.area.x - placed.area.width;
        std::swap(placed.textureTopLeft.x, placed.textureBottomRight.x);
    }
    p.drawPicture(frame.texture.get(), placed.area, placed.textureTopLeft, placed.textureBottomRight,
                  p.tintColor);
}

// Takes the given colour in place of the current tint colour.
void Canvas::drawSpriteFrameInColor(const SpriteFrame& frame, Rect where, Color color) {
    Painter& p = *painter_;
    if (!p.isDrawable(frame)) return;
    const PlacedSpriteFrame placed = placeSpriteFrame(frame, where);
    p.drawPicture(frame.texture.get(), placed.area, placed.textureTopLeft, placed.textureBottomRight,
                  p.premultiply(color));
}

// `source` is measured in the untrimmed frame with y up. Only its overlap with the trimmed area
// has pixels, so the target shrinks in proportion and the cut margins stay blank.
void Canvas::drawSpriteFramePart(const SpriteFrame& frame, Rect source, Rect where) {
    Painter& p = *painter_;
    if (source.width <= 0 || source.height <= 0 || !p.isDrawable(frame)) return;
    const Rect& trimmed = frame.trimmed;
    const float left = std::max(source.x, trimmed.x);
    const float bottom = std::max(source.y, trimmed.y);
    const float right = std::min(source.x + source.width, trimmed.x + trimmed.width);
    const float top = std::min(source.y + source.height, trimmed.y + trimmed.height);
    // Also returns if the trimmed area has no width or height, which `onTexture` divides by.
    if (left >= right || bottom >= top) return;
    const float stretchX = where.width / source.width;
    const float stretchY = where.height / source.height;
    // Turns y over, since rows of the texture run downwards: the upper edge of the trimmed area
    // gives `frame.pixels.y`.
    const auto onTexture = [&](float x, float y) {
        return frame.texture->toTextureCoordinates(
            frame.pixels.x + (x - trimmed.x) / trimmed.width * frame.pixels.width,
            frame.pixels.y + (trimmed.y + trimmed.height - y) / trimmed.height * frame.pixels.height);
    };
    p.drawPicture(frame.texture.get(),
                  {where.x + (left - source.x) * stretchX, where.y + (bottom - source.y) * stretchY,
                   (right - left) * stretchX, (top - bottom) * stretchY},
                  onTexture(left, top), onTexture(right, bottom), p.tintColor);
}

// `slice` holds four margins rather than a rectangle: x is the left, width the right, y the lower
// and height the upper one.
void Canvas::drawNineSlice(const SpriteFrame& frame, Rect where, const Rect& slice) {
    struct Bands {
        std::array<float, 4> source, where;
    };
    // `first` and `second` are the margins that keep their length; both shrink if the box is too small for
    // them.
    const auto bands = [](float whole, float first, float second, float start, float length) {
        // Two margins of 20 in a box of 30 give 0.75, so both become 15 long and the middle
        // vanishes.
        const float squeeze = first + second > length ? length / (first + second) : 1;
        return Bands{{0, first, whole - second, whole},
                     {start, start + first * squeeze, start + length - second * squeeze, start + length}};
    };
    const Bands across = bands(frame.size.width, slice.x, slice.width, where.x, where.width);
    const Bands up = bands(frame.size.height, slice.y, slice.height, where.y, where.height);
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            const auto cell = [&](const std::array<float, 4>& x, const std::array<float, 4>& y) {
                return Rect{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
            };
            drawSpriteFramePart(frame, cell(across.source, up.source), cell(across.where, up.where));
        }
    }
}

void Canvas::drawSpriteFrameInPolygon(const SpriteFrame& frame, Rect where, std::span<const Point> outline,
                                      bool soft) {
    Painter& p = *painter_;
    if (!p.isDrawable(frame)) return;
    const PlacedSpriteFrame placed = placeSpriteFrame(frame, where);
    if (placed.area.width <= 0 || placed.area.height <= 0) return;
    Polygon cut;
    // The vertices hold plain canvas points at first. Clipping happens before the transform
    // because the picture's area is upright only in canvas units.
    for (const Point& point : outline) cut.push_back({{point.x, point.y}, {}, {}});
    clipToBox(cut, {placed.area.x, placed.area.y, placed.area.x + placed.area.width,
                    placed.area.y + placed.area.height});
    // Fewer than three corners enclose no area, as when the outline lies outside the picture.
    if (cut.size() < 3) return;
    if (soft) {
        std::vector<Point> points;
        for (const SDL_Vertex& v : cut) points.push_back({v.position.x, v.position.y});
        p.drawSmoothPolygon(frame.texture.get(), points, p.tintColor, &placed);
    } else {
        // Only now come pixel positions, colour and texture coordinates, the last from the point's
        // place within `placed`.
        for (SDL_Vertex& v : cut) v = p.toVertex({v.position.x, v.position.y}, p.tintColor, &placed);
        p.drawPolygon(frame.texture.get(), cut);
    }
}

void Canvas::drawRect(Rect where, Color color) {
    Painter& p = *painter_;
    const SDL_Color premultiplied = p.premultiply(color);
    if (p.isInvisible(premultiplied)) return;
    const SDL_Vertex corners[4] = {p.toVertex({where.x, where.y}, premultiplied),
                                   p.toVertex({where.x + where.width, where.y}, premultiplied),
                                   p.toVertex({where.x + where.width, where.y + where.height}, premultiplied),
                                   p.toVertex({where.x, where.y + where.height}, premultiplied)};
    // What is queued so far would be hidden by this rectangle. It has to be discarded before the
    // rectangle is added, or that would be lost too.
    if (p.coversScreen(boundingBox(corners), premultiplied)) p.discard();
    p.drawPolygon(nullptr, corners);
}

void Canvas::drawLine(std::span<const Point> points, float width, Color color) {
    if (points.size() < 2) return;
    Painter& p = *painter_;
    // There is one normal for each point, and neighbouring segments use the same one at their
    // joint, so their edges meet without a gap.
    const std::vector<Point> out = outwardNormals(points, false);
    const float half = p.halfPixel();
    // With a width of 4 and `half` at 0.5 the core is 1.5 and the sides are -2.5, -1.5, 1.5 and
    // 2.5. The middle of each fade then lies at 2, the true edge. For a very thin line the core is
    // 0 and only the two fades remain.
    const float core = std::max(width / 2 - half, 0.0F);
    // Positions across the line: its colour is full between the two inner ones and fades out towards the
    // outer ones.
    const std::array<float, 4> sides{-core - 2 * half, -core, core, core + 2 * half};
    const SDL_Color premultiplied = p.premultiply(color);
    // Colours are premultiplied, so fading out means that all four channels go to zero.
    const SDL_Color nothing{0, 0, 0, 0};
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        for (std::size_t side = 0; side < 3; ++side) {
            const SDL_Color near = side == 0 ? nothing : premultiplied;
            const SDL_Color far = side == 2 ? nothing : premultiplied;
            const SDL_Vertex strip[4] = {p.toVertex(points[i] + out[i] * sides[side], near),
                                         p.toVertex(points[i + 1] + out[i + 1] * sides[side], near),
                                         p.toVertex(points[i + 1] + out[i + 1] * sides[side + 1], far),
                                         p.toVertex(points[i] + out[i] * sides[side + 1], far)};
            p.drawPolygon(nullptr, strip);
        }
    }
}

void Canvas::drawQuad(const SpriteFrame& frame, const Point corners[4], const Color colors[4]) {
    Painter& p = *painter_;
    if (!p.isDrawable(frame)) return;
    // Only the texture coordinates of this placement are used, so a unit rectangle will do.
    const PlacedSpriteFrame placed = placeSpriteFrame(frame, {0, 0, 1, 1});
    // Corners are expected in the order lower left, lower right, upper right, upper left, and
    // `colors` in the same order.
    const Point textureCorners[4] = {{placed.textureTopLeft.x, placed.textureBottomRight.y},
                                     placed.textureBottomRight,
                                     {placed.textureBottomRight.x, placed.textureTopLeft.y},
                                     placed.textureTopLeft};
    SDL_Vertex shape[4];
    for (int i = 0; i < 4; ++i) {
        shape[i] = p.toVertex(corners[i], p.premultiply(colors[i]));
        shape[i].tex_coord = {textureCorners[i].x, textureCorners[i].y};
    }
    p.drawPolygon(frame.texture.get(), shape);
}

void Canvas::pushClip(Rect where) {
    Painter& p = *painter_;
    // Only the positions are used, so the colour doesn't matter.
    const SDL_Color any{};
    const SDL_Vertex corners[4] = {p.toVertex({where.x, where.y}, any),
                                   p.toVertex({where.x + where.width, where.y}, any),
                                   p.toVertex({where.x + where.width, where.y + where.height}, any),
                                   p.toVertex({where.x, where.y + where.height}, any)};
    // Clips are upright boxes in pixels, so a rotated rectangle clips to its bounding box. The
    // intersection means that an inner clip can't reach beyond an outer one.
    const Box common = p.clips.back().intersection(boundingBox(corners));
    // Replaces reversed edges by a plain empty box, which keeps later intersections empty.
    p.clips.push_back(common.empty() ? Box{} : common);
}

void Canvas::popClip() {
    painter_->clips.pop_back();
}

// Starts content that `popMask` will cut to the shape of the mask. That call needs the same mask,
// rectangle and transform.
void Canvas::pushMask(const SpriteFrame& mask, Rect where) {
    Painter& p = *painter_;
    pushClip(placeSpriteFrame(mask, where).area);
    // An opaque mask cuts nothing but its edges, so the clip is enough and no layer is needed.
    if (p.isOpaqueMask(mask)) return;
    // Earlier quads must be drawn before the target changes, or they would end up in the layer.
    p.flush();
    SDL_SetRenderTarget(p.device->renderer(), p.pushLayer());
    // Starts the layer fully transparent, so that places without content stay empty.
    SDL_SetRenderDrawColor(p.device->renderer(), 0, 0, 0, 0);
    SDL_RenderClear(p.device->renderer());
}

void Canvas::popMask(const SpriteFrame& mask, Rect where) {
    Painter& p = *painter_;
    if (p.isOpaqueMask(mask)) return popClip();
    // The order matters: `setTint` would reset the mask blending. The previous tint isn't restored
    // on this path.
    setTint(WHITE, 1);
    setBlend(Blend::Mask);
    drawSpriteFrame(mask, where);
    // Draws the mask while the layer is still the target. The clip is removed last, so it applies
    // to the layer's steps as well.
    p.flush();
    p.popLayer();
    popClip();
}

float Canvas::pixelsPerUnit() const {
    return painter_->pixelsPerUnit();
}

GlyphAtlas& Canvas::glyphs() {
    return painter_->glyphs;
}

const std::shared_ptr<Device>& Canvas::device() const {
    return painter_->device;
}

// Like `overdraw`, gives the figure of the last frame that `end` has finished, not of the current
// one.
int Canvas::drawCalls() const {
    return painter_->lastDrawCalls;
}

float Canvas::overdraw() const {
    return painter_->lastOverdraw;
}

}  // namespace engine
