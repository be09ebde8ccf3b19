#include "engine/graphics/Painter.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/graphics/Device.h"

namespace engine {
namespace {

// Blend mode for colours premultiplied by their opacity. Additive quads have opacity 0, so they can share a
// batch with normal ones.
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

}  // namespace

Painter::Painter(SDL_Renderer* renderer)
    : device(std::make_shared<Device>(renderer)), glyphs(device), sdlBlend(normalMode()) {}

Painter::~Painter() {
    for (SDL_Texture* layer : layers_) SDL_DestroyTexture(layer);
    device->close();
}

void Painter::applyBlend(Blend wanted) {
    blend = wanted;
    sdlBlend = wanted == Blend::Brighten ? brightenMode() : wanted == Blend::Mask ? maskMode() : normalMode();
    tintColor = premultiply(tint);
}

// --- layers for masks ------------------------------------------------------------------------------------

SDL_Texture* Painter::pushLayer() {
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(device->renderer(), &width, &height);
    if (layerDepth_ == layers_.size()) layers_.push_back(nullptr);
    SDL_Texture*& layer = layers_[layerDepth_++];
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

void Painter::popLayer() {
    SDL_Texture* layer = layers_[--layerDepth_];
    SDL_SetRenderTarget(device->renderer(), layerDepth_ > 0 ? layers_[layerDepth_ - 1] : nullptr);
    const Box& clip = clips.back();
    const int left = static_cast<int>(std::floor(clip.left));
    const int top = static_cast<int>(std::floor(clip.top));
    SDL_Rect shown{left, top, static_cast<int>(std::ceil(clip.right)) - left,
                   static_cast<int>(std::ceil(clip.bottom)) - top};
    SDL_Rect whole{};
    SDL_QueryTexture(layer, nullptr, nullptr, &whole.w, &whole.h);
    if (SDL_IntersectRect(&shown, &whole, &shown)) {
        SDL_RenderCopy(device->renderer(), layer, &shown, &shown);
        filledPixels += static_cast<float>(shown.w) * static_cast<float>(shown.h);
    }
    ++drawCalls;
}

void Painter::flush() {
    drawCalls += batcher.flush(device);
    filledPixels += std::exchange(queuedPixels_, 0.0F);
}

// --- shapes ----------------------------------------------------------------------------------------------

void Painter::countPixels(float area, const Box& box) {
    const Box common = box.intersection(visibleArea);
    if (!common.empty()) queuedPixels_ += area * common.area() / box.area();
}

void Painter::drawPicture(Texture* texture, const Rect& area, Point textureTopLeft, Point textureBottomRight,
                          SDL_Color color) {
    const Transform& t = toPixels;
    const Point corner = t.apply({area.x, area.y});
    const Point right{t.a * area.width, t.b * area.width};
    const Point up{t.c * area.height, t.d * area.height};
    const Box box{corner.x + std::min(right.x, 0.0F) + std::min(up.x, 0.0F),
                  corner.y + std::min(right.y, 0.0F) + std::min(up.y, 0.0F),
                  corner.x + std::max(right.x, 0.0F) + std::max(up.x, 0.0F),
                  corner.y + std::max(right.y, 0.0F) + std::max(up.y, 0.0F)};
    const Box& clip = clips.back();
    if (box.empty() || !clip.overlaps(box) || isInvisible(color)) return;
    const SDL_Vertex corners[4] = {
        {{corner.x, corner.y}, color, {textureTopLeft.x, textureBottomRight.y}},
        {{corner.x + right.x, corner.y + right.y}, color, {textureBottomRight.x, textureBottomRight.y}},
        {{corner.x + right.x + up.x, corner.y + right.y + up.y},
         color,
         {textureBottomRight.x, textureTopLeft.y}},
        {{corner.x + up.x, corner.y + up.y}, color, {textureTopLeft.x, textureTopLeft.y}}};
    if (coversScreen(box, color) && !isTransparent(*texture, corners)) discard();
    if (clip.contains(box)) {
        countPixels(std::abs(right.x * up.y - right.y * up.x), box);
        std::copy_n(corners, 4, batcher.addQuads(texture, sdlBlend, box));
    } else {
        drawPolygon(texture, corners);
    }
}

void Painter::drawPolygon(Texture* texture, std::span<const SDL_Vertex> corners) {
    if (corners.size() < 3) return;
    Box box = boundingBox(corners);
    const Box& clip = clips.back();
    if (!clip.overlaps(box)) return;
    if (!clip.contains(box)) {
        scratch_.assign(corners.begin(), corners.end());
        clipToBox(scratch_, clip);
        if (scratch_.size() < 3) return;
        corners = scratch_;
        box = box.intersection(clip);
    }
    countPixels(polygonArea(corners), box);
    // Splits the polygon into quads that share its first corner. An odd last triangle becomes a quad with a
    // double corner.
    const std::size_t last = corners.size() - 1;
    const int quads = static_cast<int>(last / 2);
    Texture* batchTexture = nullptr;
    SDL_Vertex* out = batcher.addQuads(texture, sdlBlend, box, quads, &batchTexture);
    const Point white = batchTexture->whitePixel();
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

void Painter::drawSmoothPolygon(Texture* texture, std::span<const Point> outline, SDL_Color color,
                                const PlacedSpriteFrame* placed) {
    const std::vector<Point> out = outwardNormals(outline, true);
    const float half = halfPixel();
    const SDL_Color nothing{0, 0, 0, 0};
    Polygon inside;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        inside.push_back(toVertex(outline[i] - out[i] * half, color, placed));
    }
    drawPolygon(texture, inside);
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const std::size_t next = (i + 1) % outline.size();
        const SDL_Vertex edge[4] = {inside[i], inside[next],
                                    toVertex(outline[next] + out[next] * half, nothing, placed),
                                    toVertex(outline[i] + out[i] * half, nothing, placed)};
        drawPolygon(texture, edge);
    }
}

float Painter::pixelsPerUnit() const {
    const Transform& t = toPixels;
    return std::max(std::hypot(t.a, t.b), std::hypot(t.c, t.d));
}

SDL_Vertex Painter::toVertex(Point local, SDL_Color color, const PlacedSpriteFrame* placed) const {
    const Point at = toPixels.apply(local);
    SDL_Vertex v{{at.x, at.y}, color, {0, 0}};
    if (placed) {
        const float x = (local.x - placed->area.x) / placed->area.width;
        const float y = 1 - (local.y - placed->area.y) / placed->area.height;
        v.tex_coord = {placed->textureTopLeft.x + (placed->textureBottomRight.x - placed->textureTopLeft.x) *
                                                      std::clamp(x, 0.0F, 1.0F),
                       placed->textureTopLeft.y + (placed->textureBottomRight.y - placed->textureTopLeft.y) *
                                                      std::clamp(y, 0.0F, 1.0F)};
    }
    return v;
}

// --- skipping what is invisible --------------------------------------------------------------------------

bool Painter::isTransparent(const Texture& texture, const SDL_Vertex corners[4]) const {
    const SDL_Vertex& a = corners[0];
    const SDL_Vertex& b = corners[2];
    const auto toTexture = [&](float x, float y) -> Point {
        const Point share{(x - a.position.x) / (b.position.x - a.position.x),
                          (y - a.position.y) / (b.position.y - a.position.y)};
        return {a.tex_coord.x + share.x * (b.tex_coord.x - a.tex_coord.x),
                a.tex_coord.y + share.y * (b.tex_coord.y - a.tex_coord.y)};
    };
    const Point one = toTexture(visibleArea.left, visibleArea.top);
    const Point other = toTexture(visibleArea.right, visibleArea.bottom);
    const Point pixel = texture.toTextureCoordinates(1, 1);
    return !texture.isOpaque({std::max(std::min(one.x, other.x) - pixel.x, 0.0F),
                              std::max(std::min(one.y, other.y) - pixel.y, 0.0F),
                              std::max(one.x, other.x) + pixel.x, std::max(one.y, other.y) + pixel.y});
}

bool Painter::coversScreen(const Box& box, SDL_Color color) const {
    const bool isOpaque = isAxisAligned() && color.a == 255 && blend == Blend::Normal && layerDepth_ == 0;
    return isOpaque && box.contains(visibleArea) && clips.back().contains(visibleArea);
}

bool Painter::isOpaqueMask(const SpriteFrame& mask) const {
    const auto [area, from, to] = placeSpriteFrame(mask, {});
    return isAxisAligned() && mask.texture->isOpaque({from.x, from.y, to.x, to.y});
}

void Painter::discard() {
    batcher.discard();
    queuedPixels_ = 0;
}

}  // namespace engine
