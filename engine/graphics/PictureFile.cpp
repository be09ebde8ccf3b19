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

std::optional<Pixels> readPicture(const std::string& file, PixelSize expected) {
    Surface surface(IMG_Load(file.c_str()), SDL_FreeSurface);
    if (surface && surface->format->format != SDL_PIXELFORMAT_ARGB8888) {
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_ARGB8888, 0));
    }
    if (!surface || surface->w != expected.width || surface->h != expected.height) return std::nullopt;

    Pixels pixels{surface->w + Texture::BORDER_RIGHT, surface->h + Texture::BORDER_BELOW, {}};
    pixels.values.resize(static_cast<std::size_t>(pixels.width) * pixels.height);
    SDL_PremultiplyAlpha(surface->w, surface->h, SDL_PIXELFORMAT_ARGB8888, surface->pixels, surface->pitch,
                         SDL_PIXELFORMAT_ARGB8888, pixels.values.data(), pixels.width * 4);
    drawBorder(pixels, expected);
    return pixels;
}

void drawBorder(Pixels& pixels, PixelSize picture) {
    const auto row = [&](int y) {
        return pixels.values.begin() + static_cast<std::ptrdiff_t>(y) * pixels.width;
    };
    for (int y = 0; y < picture.height; ++y) {
        std::fill_n(row(y) + picture.width, Texture::BORDER_RIGHT, row(y)[picture.width - 1]);
    }
    for (int i = 0; i < Texture::BORDER_EDGE; ++i) {
        std::copy_n(row(picture.height - 1), pixels.width, row(picture.height + i));
    }
    std::fill(row(picture.height + Texture::BORDER_EDGE), pixels.values.end(), 0xFFFFFFFFU);
}

}  // namespace engine
