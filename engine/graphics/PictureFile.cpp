#include "engine/graphics/PictureFile.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <fstream>
#include <memory>

#include "engine/graphics/Texture.h"

namespace engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

struct Rgba {
    std::uint8_t r, g, b, a;
};

std::uint32_t premultiplied(Rgba p) {
    const auto channel = [&p](std::uint32_t value) {
        const std::uint32_t product = value * p.a + 128;  // divided by 255, rounded
        return (product + (product >> 8)) >> 8;
    };
    return std::uint32_t{p.a} << 24 | channel(p.r) << 16 | channel(p.g) << 8 | channel(p.b);
}

int readBigEndian(const unsigned char* bytes) {
    return bytes[0] << 24 | bytes[1] << 16 | bytes[2] << 8 | bytes[3];
}

}  // namespace

std::optional<PixelSize> readPictureSize(const std::string& file) {
    // 8 bytes signature, 4 length, "IHDR", then width and height
    std::array<unsigned char, 24> head{};
    std::ifstream in(file, std::ios::binary);
    in.read(reinterpret_cast<char*>(head.data()), head.size());
    if (in && std::memcmp(head.data() + 12, "IHDR", 4) == 0) {
        const PixelSize size{readBigEndian(&head[16]), readBigEndian(&head[20])};
        constexpr int LARGEST = 16384;
        if (size.width > 0 && size.height > 0 && size.width <= LARGEST && size.height <= LARGEST) return size;
        return std::nullopt;
    }
    const Surface surface(IMG_Load(file.c_str()), SDL_FreeSurface);  // another kind of picture
    if (!surface) return std::nullopt;
    return PixelSize{surface->w, surface->h};
}

std::vector<Pixels> readPicture(const std::string& file, PixelSize expected) {
    Surface surface(IMG_Load(file.c_str()), SDL_FreeSurface);
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    }
    if (!surface || surface->w != expected.width || surface->h != expected.height) return {};

    std::vector<Pixels> copies;
    Pixels& picture =
        copies.emplace_back(expected.width + Texture::BORDER_RIGHT, expected.height + Texture::BORDER_BELOW);
    for (int y = 0; y < expected.height; ++y) {
        const auto* bytes = static_cast<const std::uint8_t*>(surface->pixels) + y * surface->pitch;
        std::transform(reinterpret_cast<const Rgba*>(bytes),
                       reinterpret_cast<const Rgba*>(bytes) + expected.width, picture.row(y), premultiplied);
    }
    surface.reset();
    drawBorder(picture, expected);

    // Two copies are enough: nothing is drawn smaller than an eighth for long, and more would mix neighbours
    // on a sheet. Small pictures are never shrunk far.
    constexpr int SMALL = 64;
    if (expected.width <= SMALL || expected.height <= SMALL) return copies;
    for (int i = 0; i < 2; ++i) copies.push_back(copies.back().halved());
    return copies;
}

void drawBorder(Pixels& pixels, PixelSize picture) {
    for (int y = 0; y < picture.height; ++y) {
        std::uint32_t* end = pixels.row(y) + picture.width;
        std::fill_n(end, Texture::BORDER_RIGHT, end[-1]);
    }
    for (int i = 0; i < Texture::BORDER_EDGE; ++i) {
        std::copy_n(pixels.row(picture.height - 1), pixels.width(), pixels.row(picture.height + i));
    }
    std::fill(pixels.row(picture.height + Texture::BORDER_EDGE), pixels.row(pixels.height()), 0xFFFFFFFFU);
}

}  // namespace engine
