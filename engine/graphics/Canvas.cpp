#include "engine/graphics/Canvas.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <utility>
#include <vector>

#include "engine/graphics/Batcher.h"
#include "engine/graphics/Device.h"
#include "engine/graphics/GlyphPages.h"
#include "engine/graphics/Polygon.h"

namespace engine {
namespace {

// All colours are premultiplied by their opacity. An additive quad is then simply one whose opacity is 0, and
// shares its batch with the normal ones.
SDL_BlendMode normalMode() {
    static const SDL_BlendMode mode = SDL_ComposeCustomBlendMode(
        SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
        SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    return mode;
}

SDL_BlendMode maskMode() {
    static const SDL_BlendMode mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    return mode;
}

SDL_BlendMode brightenMode() {
    static const SDL_BlendMode mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_DST_COLOR, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD);
    return mode;
}

// Where a picture lies: the drawn part in node coordinates and on its texture.
struct Placed {
    Rect area;
    Point from;  // texture place of the upper left
    Point to;    // of the lower right
};

Placed placeIn(const Frame& frame, Rect where) {
    const float stretchX = frame.size.width > 0 ? where.width / frame.size.width : 0;
    const float stretchY = frame.size.height > 0 ? where.height / frame.size.height : 0;
    const Rect& trimmed = frame.trimmed;
    return {{where.x + trimmed.x * stretchX, where.y + trimmed.y * stretchY, trimmed.width * stretchX,
             trimmed.height * stretchY},
            frame.texture->coordinates(frame.pixels.x, frame.pixels.y),
            frame.texture->coordinates(frame.pixels.x + frame.pixels.width,
                                       frame.pixels.y + frame.pixels.height)};
}

}  // namespace

struct Canvas::Painter {
    explicit Painter(SDL_Renderer* renderer) : device(std::make_shared<Device>(renderer)), glyphs(device) {}

    std::shared_ptr<Device> device;
    Batcher batcher;
    GlyphPages glyphs;
    Transform world;
    Transform screen;  // design points to window pixels
    Transform toPixels;
    Box seen;  // what the window shows of the screen
    std::vector<Box> clips{{}};
    Color tint;
    float opacity = 1;
    Blend blend = Blend::Normal;
    SDL_BlendMode mode = normalMode();
    SDL_Color tintNow{255, 255, 255, 255};
    int drawCalls = 0;                 // so far in this frame
    int lastDrawCalls = 0;             // in the one before
    float waiting = 0;                 // pixels that the batcher will fill
    float filled = 0;                  // so far in this frame
    float lastFilled = 0;              // in the one before, in screens
    bool isSceneryWhole = false;       // see scenery()
    std::vector<SDL_Texture*> layers;  // what is drawn before a mask cuts it
    std::size_t openLayers = 0;
    bool rehearses = false;
    bool isAllThere = true;  // in this rehearsal
    Polygon polygon;         // kept for its memory

    void use(Blend wanted) {
        blend = wanted;
        mode = wanted == Blend::Brighten ? brightenMode() : wanted == Blend::Mask ? maskMode() : normalMode();
        tintNow = paint(tint);
    }

    // A picture as large as the window, to draw on until closeLayer().
    SDL_Texture* openLayer() {
        int width = 0;
        int height = 0;
        SDL_GetRendererOutputSize(device->renderer(), &width, &height);
        if (openLayers == layers.size()) layers.push_back(nullptr);
        SDL_Texture*& layer = layers[openLayers++];
        int oldWidth = 0;
        int oldHeight = 0;
        if (layer) SDL_QueryTexture(layer, nullptr, nullptr, &oldWidth, &oldHeight);
        if (oldWidth != width || oldHeight != height) {
            if (layer) SDL_DestroyTexture(layer);
            layer = SDL_CreateTexture(device->renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                      width, height);
            SDL_SetTextureBlendMode(layer, normalMode());
        }
        return layer;
    }

    // What the clip shows of it goes to the layer below, or to the window.
    void closeLayer() {
        SDL_Texture* layer = layers[--openLayers];
        SDL_SetRenderTarget(device->renderer(), openLayers > 0 ? layers[openLayers - 1] : nullptr);
        const Box& clip = clips.back();
        const int left = static_cast<int>(std::floor(clip.left));
        const int top = static_cast<int>(std::floor(clip.top));
        SDL_Rect shown{left, top, static_cast<int>(std::ceil(clip.right)) - left,
                       static_cast<int>(std::ceil(clip.bottom)) - top};
        SDL_Rect whole{};
        SDL_QueryTexture(layer, nullptr, nullptr, &whole.w, &whole.h);
        if (SDL_IntersectRect(&shown, &whole, &shown)) {
            SDL_RenderCopy(device->renderer(), layer, &shown, &shown);
            filled += static_cast<float>(shown.w) * static_cast<float>(shown.h);
        }
        ++drawCalls;
    }

    // For the measure: `area` pixels of a shape within the box.
    void fill(float area, const Box& box) {
        const Box common = box.common(seen);
        if (!common.empty()) waiting += area * common.area() / box.area();
    }

    void forget() {
        batcher.forget();
        waiting = 0;
        isSceneryWhole = false;
    }

    void flush() {
        drawCalls += batcher.flush(device);
        isSceneryWhole = false;
        filled += std::exchange(waiting, 0.0F);
    }

    SDL_Color paint(Color color) const {
        const float share = static_cast<float>(color.a) * opacity / 255;
        const auto channel = [share](std::uint8_t c) {
            return static_cast<std::uint8_t>(static_cast<float>(c) * share + 0.5F);
        };
        return {channel(color.r), channel(color.g), channel(color.b),
                blend == Blend::Add ? std::uint8_t{0} : channel(255)};
    }

    // Faded out; pictures that nobody sees yet need not be read.
    bool leavesNoTrace(SDL_Color color) const {
        return (color.r | color.g | color.b | color.a) == 0 && blend != Blend::Mask;
    }

    static bool drawable(const Frame& frame) { return frame.texture && !frame.texture->broken(); }

    // What lies beside the screen can come later.
    void rehearse(Texture* texture, bool isSeen = true) {
        if (!texture) return;
        texture->want(isSeen ? Need::Now : Need::Soon);
        isAllThere &= !isSeen || texture->need() == Need::None;
    }

    // The fast road for pictures: straight into the batch when no clip cuts them.
    void picture(Texture* texture, const Rect& area, Point from, Point to, SDL_Color color) {
        const Transform& t = toPixels;
        const Point corner = t.apply({area.x, area.y});
        const Point right{t.a * area.width, t.b * area.width};
        const Point up{t.c * area.height, t.d * area.height};
        const Box box{corner.x + std::min(right.x, 0.0F) + std::min(up.x, 0.0F),
                      corner.y + std::min(right.y, 0.0F) + std::min(up.y, 0.0F),
                      corner.x + std::max(right.x, 0.0F) + std::max(up.x, 0.0F),
                      corner.y + std::max(right.y, 0.0F) + std::max(up.y, 0.0F)};
        const Box& clip = clips.back();
        if (rehearses) return rehearse(texture, box.empty() || clip.overlaps(box));
        if (box.empty() || !clip.overlaps(box) || leavesNoTrace(color)) return;
        const SDL_Vertex corners[4] = {
            {{corner.x, corner.y}, color, {from.x, to.y}},
            {{corner.x + right.x, corner.y + right.y}, color, {to.x, to.y}},
            {{corner.x + right.x + up.x, corner.y + right.y + up.y}, color, {to.x, from.y}},
            {{corner.x + up.x, corner.y + up.y}, color, {from.x, from.y}}};
        if (isCover(box, color) && !hasHole(*texture, corners, seen)) return scenery(texture, corners);
        if (isSceneryWhole) hideScenery(*texture, corners, box);
        if (!texture->opening().empty() && blend != Blend::Mask) {
            rim(texture, corners);
        } else if (clip.holds(box)) {
            fill(std::abs(right.x * up.y - right.y * up.x), box);
            std::copy_n(corners, 4, batcher.add(texture, mode, box));
        } else {
            shape(texture, corners);
        }
    }

    // Nothing below it is seen. It comes with room for the four sides that are left of it when something
    // large hides its middle: half of it lies behind the reels.
    void scenery(Texture* texture, const SDL_Vertex corners[4]) {
        forget();
        polygon.assign(corners, corners + 4);
        cutToBox(polygon, clips.back());
        SDL_Vertex* sides = batcher.add(texture, mode, seen, 4);
        std::fill_n(std::copy_n(polygon.begin(), 4, sides), 12, corners[0]);
        waiting = seen.area();
        isSceneryWhole = true;
    }

    // Leaves out the part of the scenery that this picture hides, whose rim may have gaps and round corners.
    void hideScenery(const Texture& texture, const SDL_Vertex corners[4], const Box& box) {
        constexpr float LEAST = 0.2F;  // of the screen: nothing small takes the only hole
        constexpr float FAR = 1e6F;
        const float rim = 0.08F * (box.bottom - box.top);
        const Box hidden = Box{box.left + rim, box.top + rim, box.right - rim, box.bottom - rim}
                               .common(clips.back())
                               .common(seen);
        if (hidden.empty() || hidden.area() < LEAST * seen.area()) return;
        if (!isSolid(corners[0].color) || hasHole(texture, corners, hidden)) return;

        SDL_Vertex* side = batcher.first();
        const std::array whole{side[0], side[1], side[2], side[3]};
        for (const Box& beside : {Box{-FAR, -FAR, FAR, hidden.top}, Box{-FAR, hidden.bottom, FAR, FAR},
                                  Box{-FAR, hidden.top, hidden.left, hidden.bottom},
                                  Box{hidden.right, hidden.top, FAR, hidden.bottom}}) {
            polygon.assign(whole.begin(), whole.end());
            cutToBox(polygon, beside);
            polygon.resize(4, whole[0]);
            side = std::copy_n(polygon.begin(), 4, side);
        }
        waiting -= hidden.area();
        isSceneryWhole = false;
    }

    // The empty middle of a frame would cost as much as a scenery. Its sides meet in the same points, so that
    // no pixel between them is drawn twice, or not at all.
    void rim(Texture* texture, const SDL_Vertex corners[4]) {
        const SDL_Vertex& origin = corners[0];
        const SDL_FPoint right = corners[1].position;
        const SDL_FPoint above = corners[3].position;
        const SDL_FPoint first = origin.tex_coord;
        const SDL_FPoint last = corners[2].tex_coord;
        const auto at = [&](float x, float y) {  // in shares of the picture
            SDL_Vertex v = origin;
            v.position.x += (right.x - origin.position.x) * x + (above.x - origin.position.x) * y;
            v.position.y += (right.y - origin.position.y) * x + (above.y - origin.position.y) * y;
            v.tex_coord.x += (last.x - first.x) * x;
            v.tex_coord.y += (last.y - first.y) * y;
            return v;
        };
        const auto shares = [](float from, float to, float one, float other) {
            const auto share = [&](float place) {
                return std::clamp((place - from) / (to - from), 0.0F, 1.0F);
            };
            return std::minmax({share(one), share(other)});
        };
        const Box& opening = texture->opening();
        const auto [x, x2] = shares(first.x, last.x, opening.left, opening.right);
        const auto [y, y2] = shares(first.y, last.y, opening.top, opening.bottom);
        shape(texture, std::array{at(0, 0), at(1, 0), at(1, y), at(x2, y), at(x, y), at(0, y)});
        shape(texture, std::array{at(0, y), at(x, y), at(x, y2), at(0, y2)});
        shape(texture, std::array{at(x2, y), at(1, y), at(1, y2), at(x2, y2)});
        shape(texture, std::array{at(1, 1), at(0, 1), at(0, y2), at(x, y2), at(x2, y2), at(1, y2)});
    }

    // Any convex shape in window pixels. Without a texture it is plain colour.
    void shape(Texture* texture, std::span<const SDL_Vertex> corners) {
        if (rehearses) return rehearse(texture);
        if (corners.size() < 3) return;
        Box box = boundsOf(corners);
        const Box& clip = clips.back();
        if (!clip.overlaps(box)) return;
        if (!clip.holds(box)) {
            polygon.assign(corners.begin(), corners.end());
            cutToBox(polygon, clip);
            if (polygon.size() < 3) return;
            corners = polygon;
            box = box.common(clip);
        }
        fill(areaOf(corners), box);
        // A fan of quads; an odd last triangle is a quad with one corner twice.
        const std::size_t last = corners.size() - 1;
        const int quads = static_cast<int>(last / 2);
        Texture* used = nullptr;
        SDL_Vertex* out = batcher.add(texture, mode, box, quads, &used);
        const Point white = used->white();
        const auto put = [&](const SDL_Vertex& v) {
            *out = v;
            if (!texture) out->tex_coord = {white.x, white.y};
            ++out;
        };
        for (std::size_t i = 1; i < last; i += 2) {
            for (const std::size_t corner : {std::size_t{0}, i, i + 1, std::min(i + 2, last)}) {
                put(corners[corner]);
            }
        }
    }

    // What lies behind a cover need not be drawn, nor be there yet.
    bool isCover(const Box& box, SDL_Color color) const {
        return box.holds(seen) && clips.back().holds(seen) && isSolid(color);
    }
    bool isSolid(SDL_Color color) const {
        return isUpright() && color.a == 255 && blend == Blend::Normal && openLayers == 0 && !rehearses;
    }
    bool isUpright() const { return toPixels.b == 0 && toPixels.c == 0; }
    // Whether something shines through the picture there, or a pixel around, which smoothing mixes in.
    static bool hasHole(const Texture& texture, const SDL_Vertex corners[4], const Box& there) {
        const SDL_Vertex& a = corners[0];
        const SDL_Vertex& b = corners[2];
        const auto place = [&](float x, float y) -> Point {
            const Point share{(x - a.position.x) / (b.position.x - a.position.x),
                              (y - a.position.y) / (b.position.y - a.position.y)};
            return {a.tex_coord.x + share.x * (b.tex_coord.x - a.tex_coord.x),
                    a.tex_coord.y + share.y * (b.tex_coord.y - a.tex_coord.y)};
        };
        const Point one = place(there.left, there.top);
        const Point other = place(there.right, there.bottom);
        const Point pixel = texture.coordinates(1, 1);
        return !texture.isOpaque({std::max(std::min(one.x, other.x) - pixel.x, 0.0F),
                                  std::max(std::min(one.y, other.y) - pixel.y, 0.0F),
                                  std::max(one.x, other.x) + pixel.x, std::max(one.y, other.y) + pixel.y});
    }

    // A mask without a hole hides no more than a clip does, which needs no layer.
    bool isClip(const Frame& mask) const {
        const auto [area, from, to] = placeIn(mask, {});
        return isUpright() && mask.texture->isOpaque({from.x, from.y, to.x, to.y});
    }

    SDL_Vertex vertex(Point local, SDL_Color color, const Placed* placed = nullptr) const {
        const Point at = toPixels.apply(local);
        SDL_Vertex v{{at.x, at.y}, color, {0, 0}};
        if (placed) {
            const float x = (local.x - placed->area.x) / placed->area.width;
            const float y = 1 - (local.y - placed->area.y) / placed->area.height;
            v.tex_coord = {placed->from.x + (placed->to.x - placed->from.x) * std::clamp(x, 0.0F, 1.0F),
                           placed->from.y + (placed->to.y - placed->from.y) * std::clamp(y, 0.0F, 1.0F)};
        }
        return v;
    }

    float sharpness() const {
        const Transform& t = toPixels;
        return std::max(std::hypot(t.a, t.b), std::hypot(t.c, t.d));
    }
    float halfPixel() const { return 0.5F / std::max(sharpness(), 0.001F); }

    // A filled convex outline whose colour fades out over one pixel: smooth edges without multisampling.
    void smooth(Texture* texture, std::span<const Point> outline, SDL_Color color, const Placed* placed) {
        const std::vector<Point> out = outwards(outline, true);
        const float half = halfPixel();
        const SDL_Color nothing{0, 0, 0, 0};
        Polygon inside;
        for (std::size_t i = 0; i < outline.size(); ++i) {
            inside.push_back(vertex(outline[i] - out[i] * half, color, placed));
        }
        shape(texture, inside);
        for (std::size_t i = 0; i < outline.size(); ++i) {
            const std::size_t next = (i + 1) % outline.size();
            const SDL_Vertex edge[4] = {inside[i], inside[next],
                                        vertex(outline[next] + out[next] * half, nothing, placed),
                                        vertex(outline[i] + out[i] * half, nothing, placed)};
            shape(texture, edge);
        }
    }
};

Canvas::Canvas(SDL_Renderer* renderer) : painter_(std::make_unique<Painter>(renderer)) {}

Canvas::~Canvas() {
    for (SDL_Texture* layer : painter_->layers) SDL_DestroyTexture(layer);
    painter_->device->close();
}

void Canvas::begin(Size screen) {
    painter_->batcher.beginFrame();
    Painter& p = *painter_;
    SDL_Renderer* renderer = p.device->renderer();
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    const auto windowWidth = static_cast<float>(width);
    const auto windowHeight = static_cast<float>(height);
    const float scale = std::min(windowWidth / screen.width, windowHeight / screen.height);
    const float left = (windowWidth - screen.width * scale) / 2;
    const float top = (windowHeight - screen.height * scale) / 2;
    p.screen = {scale, 0, 0, -scale, left, top + screen.height * scale};
    constexpr float ROUNDING = 0.5F;
    p.seen = {std::max(left, 0.0F) + ROUNDING, std::max(top, 0.0F) + ROUNDING,
              std::min(left + screen.width * scale, windowWidth) - ROUNDING,
              std::min(top + screen.height * scale, windowHeight) - ROUNDING};
    // Where the screen ends with the window, small things may reach over the edge without being cut.
    constexpr float MARGIN = 64;
    const float beyondX = left > 0 ? 0 : MARGIN;
    const float beyondY = top > 0 ? 0 : MARGIN;
    p.clips = {{left - beyondX, top - beyondY, left + screen.width * scale + beyondX,
                top + screen.height * scale + beyondY}};
    p.glyphs.beginFrame();
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    setTransform({});
    setTint(WHITE, 1);
}

bool Canvas::end() {
    painter_->flush();
    painter_->lastDrawCalls = std::exchange(painter_->drawCalls, 0);
    const float filled = std::exchange(painter_->filled, 0.0F) / painter_->seen.area();
    if (isLacking()) return false;
    painter_->lastFilled = filled;
    return true;
}

bool Canvas::isLacking() const {
    return painter_->batcher.isLacking();
}

void Canvas::beginRehearsal() {
    painter_->rehearses = true;
    painter_->isAllThere = true;
}

bool Canvas::endRehearsal() {
    painter_->rehearses = false;
    return painter_->isAllThere;
}

void Canvas::setTransform(const Transform& world) {
    painter_->world = world;
    painter_->toPixels = painter_->screen * world;
}

const Transform& Canvas::transform() const {
    return painter_->world;
}

void Canvas::setTint(Color color, float opacity) {
    Painter& p = *painter_;
    if (color == p.tint && opacity == p.opacity && p.blend == Blend::Normal) return;
    p.tint = color;
    p.opacity = opacity;
    p.use(Blend::Normal);
}

Canvas::Tint Canvas::tint() const {
    return {painter_->tint, painter_->opacity};
}

void Canvas::setBlend(Blend blend) {
    painter_->use(blend);
}

void Canvas::frame(const Frame& frame, Rect where, bool flipX) {
    Painter& p = *painter_;
    if (!p.drawable(frame)) return;
    Placed placed = placeIn(frame, where);
    if (flipX) {
        placed.area.x = 2 * where.x + where.width - placed.area.x - placed.area.width;
        std::swap(placed.from.x, placed.to.x);
    }
    p.picture(frame.texture.get(), placed.area, placed.from, placed.to, p.tintNow);
}

void Canvas::frameInColor(const Frame& frame, Rect where, Color color) {
    Painter& p = *painter_;
    if (!p.drawable(frame)) return;
    const Placed placed = placeIn(frame, where);
    p.picture(frame.texture.get(), placed.area, placed.from, placed.to, p.paint(color));
}

void Canvas::part(const Frame& frame, Rect source, Rect where) {
    Painter& p = *painter_;
    if (source.width <= 0 || source.height <= 0 || !p.drawable(frame)) return;
    const Rect& trimmed = frame.trimmed;
    const float left = std::max(source.x, trimmed.x);
    const float bottom = std::max(source.y, trimmed.y);
    const float right = std::min(source.x + source.width, trimmed.x + trimmed.width);
    const float top = std::min(source.y + source.height, trimmed.y + trimmed.height);
    if (left >= right || bottom >= top) return;
    const float stretchX = where.width / source.width;
    const float stretchY = where.height / source.height;
    const auto onTexture = [&](float x, float y) {
        return frame.texture->coordinates(
            frame.pixels.x + (x - trimmed.x) / trimmed.width * frame.pixels.width,
            frame.pixels.y + (trimmed.y + trimmed.height - y) / trimmed.height * frame.pixels.height);
    };
    p.picture(frame.texture.get(),
              {where.x + (left - source.x) * stretchX, where.y + (bottom - source.y) * stretchY,
               (right - left) * stretchX, (top - bottom) * stretchY},
              onTexture(left, top), onTexture(right, bottom), p.tintNow);
}

void Canvas::nineSlice(const Frame& frame, Rect where, const Rect& slice) {
    struct Bands {
        std::array<float, 4> source, where;
    };
    // `first` and `second` keep their length; a box too small for both squeezes them.
    const auto bands = [](float whole, float first, float second, float start, float length) {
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
            part(frame, cell(across.source, up.source), cell(across.where, up.where));
        }
    }
}

void Canvas::cutOut(const Frame& frame, Rect where, std::span<const Point> outline, bool soft) {
    Painter& p = *painter_;
    if (!p.drawable(frame)) return;
    const Placed placed = placeIn(frame, where);
    if (placed.area.width <= 0 || placed.area.height <= 0) return;
    Polygon cut;
    for (const Point& point : outline) cut.push_back({{point.x, point.y}, {}, {}});
    cutToBox(cut, {placed.area.x, placed.area.y, placed.area.x + placed.area.width,
                   placed.area.y + placed.area.height});
    if (cut.size() < 3) return;
    if (soft) {
        std::vector<Point> points;
        for (const SDL_Vertex& v : cut) points.push_back({v.position.x, v.position.y});
        p.smooth(frame.texture.get(), points, p.tintNow, &placed);
    } else {
        for (SDL_Vertex& v : cut) v = p.vertex({v.position.x, v.position.y}, p.tintNow, &placed);
        p.shape(frame.texture.get(), cut);
    }
}

void Canvas::rect(Rect where, Color color) {
    Painter& p = *painter_;
    const SDL_Color paint = p.paint(color);
    if (p.leavesNoTrace(paint)) return;
    const SDL_Vertex corners[4] = {p.vertex({where.x, where.y}, paint),
                                   p.vertex({where.x + where.width, where.y}, paint),
                                   p.vertex({where.x + where.width, where.y + where.height}, paint),
                                   p.vertex({where.x, where.y + where.height}, paint)};
    if (p.isCover(boundsOf(corners), paint)) p.forget();
    p.shape(nullptr, corners);
}

void Canvas::line(std::span<const Point> points, float width, Color color) {
    if (points.size() < 2) return;
    Painter& p = *painter_;
    const std::vector<Point> out = outwards(points, false);
    const float half = p.halfPixel();
    const float core = std::max(width / 2 - half, 0.0F);
    // Across the line: nothing, the colour twice, nothing.
    const std::array<float, 4> sides{-core - 2 * half, -core, core, core + 2 * half};
    const SDL_Color paint = p.paint(color);
    const SDL_Color nothing{0, 0, 0, 0};
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        for (std::size_t side = 0; side < 3; ++side) {
            const SDL_Color near = side == 0 ? nothing : paint;
            const SDL_Color far = side == 2 ? nothing : paint;
            const SDL_Vertex strip[4] = {p.vertex(points[i] + out[i] * sides[side], near),
                                         p.vertex(points[i + 1] + out[i + 1] * sides[side], near),
                                         p.vertex(points[i + 1] + out[i + 1] * sides[side + 1], far),
                                         p.vertex(points[i] + out[i] * sides[side + 1], far)};
            p.shape(nullptr, strip);
        }
    }
}

void Canvas::quad(const Frame& frame, const Point corners[4], const Color colors[4]) {
    Painter& p = *painter_;
    if (!p.drawable(frame)) return;
    const Placed placed = placeIn(frame, {0, 0, 1, 1});
    const Point places[4] = {
        {placed.from.x, placed.to.y}, placed.to, {placed.to.x, placed.from.y}, placed.from};
    SDL_Vertex shape[4];
    for (int i = 0; i < 4; ++i) {
        shape[i] = p.vertex(corners[i], p.paint(colors[i]));
        shape[i].tex_coord = {places[i].x, places[i].y};
    }
    p.shape(frame.texture.get(), shape);
}

void Canvas::pushClip(Rect where) {
    Painter& p = *painter_;
    const SDL_Color any{};
    const SDL_Vertex corners[4] = {p.vertex({where.x, where.y}, any),
                                   p.vertex({where.x + where.width, where.y}, any),
                                   p.vertex({where.x + where.width, where.y + where.height}, any),
                                   p.vertex({where.x, where.y + where.height}, any)};
    const Box common = p.clips.back().common(boundsOf(corners));
    p.clips.push_back(common.empty() ? Box{} : common);
}

void Canvas::popClip() {
    painter_->clips.pop_back();
}

void Canvas::pushMask(const Frame& mask, Rect where) {
    Painter& p = *painter_;
    pushClip(placeIn(mask, where).area);
    if (p.rehearses || p.isClip(mask)) return;
    p.flush();
    SDL_SetRenderTarget(p.device->renderer(), p.openLayer());
    SDL_SetRenderDrawColor(p.device->renderer(), 0, 0, 0, 0);
    SDL_RenderClear(p.device->renderer());
}

void Canvas::popMask(const Frame& mask, Rect where) {
    Painter& p = *painter_;
    if (p.isClip(mask)) return popClip();
    setTint(WHITE, 1);
    setBlend(Blend::Mask);
    frame(mask, where);
    if (!p.rehearses) {
        p.flush();
        p.closeLayer();
    }
    popClip();
}

float Canvas::sharpness() const {
    return painter_->sharpness();
}

GlyphPages& Canvas::glyphs() {
    return painter_->glyphs;
}

const std::shared_ptr<Device>& Canvas::device() const {
    return painter_->device;
}

int Canvas::drawCalls() const {
    return painter_->lastDrawCalls;
}

float Canvas::screensFilled() const {
    return painter_->lastFilled;
}

}  // namespace engine
