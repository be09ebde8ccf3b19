/*
 * Uploads pictures to the graphics card through SDL, and past it through OpenGL where SDL lacks a
 * format. The constructor finds out once what the renderer can do, and createTexture() and
 * createAlphaTexture() choose their path by that: a direct OpenGL upload, or plain 32-bit pixels
 * through writePixels(). On either path createBlank() makes the SDL texture first, so that the
 * result is drawn and destroyed like any other. Once close() has cleared the renderer, creating
 * gives null, and writing and destroying do nothing. Driver time and uploaded bytes add up in
 * `driverCost`.
 */
#include "engine/graphics/Device.h"

#include <SDL.h>
#include <SDL_opengl.h>
#include <squish.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Log.h"
#include "engine/graphics/Pixels.h"

namespace engine {
namespace {

using TexImage2D = void(APIENTRY*)(GLenum, GLint, GLint, GLsizei, GLsizei, GLint, GLenum, GLenum,
                                   const void*);
using CompressedTexImage2D = void(APIENTRY*)(GLenum, GLint, GLenum, GLsizei, GLsizei, GLint, GLsizei,
                                             const void*);
using PixelStorei = void(APIENTRY*)(GLenum, GLint);
using TexParameteri = void(APIENTRY*)(GLenum, GLenum, GLint);
using GetError = GLenum(APIENTRY*)();
using TexParameterf = void(APIENTRY*)(GLenum, GLenum, GLfloat);

// Returns an OpenGL function. SDL supports neither compressed textures nor mipmaps. The addresses are looked
// up for each call, as the next window may have another driver.
template <class Function>
Function findGlFunction(const char* name) {
    return reinterpret_cast<Function>(SDL_GL_GetProcAddress(name));
}

// Decodes a mip level block by block, as squish's function for whole pictures would start threads.
Pixels decodeLevel(const TextureHeader& header, const TextureBlocks& blocks, int level) {
    // The levels lie one after the other, the largest first, so the sizes of those before it give
    // the start.
    const std::uint8_t* block = blocks.data();
    for (int i = 0; i < level; ++i) block += header.levelBytes(i);
    const PixelSize size = header.levelSize(level);
    Pixels pixels(size.width, size.height);
    for (int top = 0; top < size.height; top += BLOCK_SIDE) {
        for (int left = 0; left < size.width; left += BLOCK_SIDE) {
            std::array<std::uint8_t, 64> rgba;
            squish::Decompress(rgba.data(), block, header.hasAlpha ? squish::kDxt5 : squish::kDxt1);
            block += blockBytes(header.hasAlpha);
            // Blocks at the right and lower edge may reach beyond the picture. With a width of 6,
            // the second block starts at 4 and only its columns 4 and 5 are copied.
            for (int y = top; y < std::min(top + BLOCK_SIDE, size.height); ++y) {
                for (int x = left; x < std::min(left + BLOCK_SIDE, size.width); ++x) {
                    // squish writes rows of four pixels with four bytes each. Pixel (5, 2) of the
                    // block at (4, 0) starts at byte (2 * 4 + 1) * 4 = 36.
                    const std::uint8_t* from =
                        &rgba[static_cast<std::size_t>((y - top) * BLOCK_SIDE + x - left) * 4];
                    // Reorders the bytes R, G, B, A into an ARGB word, the format in which
                    // createBlank() makes its textures.
                    pixels.row(y)[x] = std::uint32_t{from[3]} << 24 | std::uint32_t{from[0]} << 16 |
                                       std::uint32_t{from[1]} << 8 | from[2];
                }
            }
        }
    }
    return pixels;
}

}  // namespace

Device::Device(SDL_Renderer* renderer) : renderer_(renderer) {
    SDL_RendererInfo info;
    // `info` is filled only if the call succeeds, so the result has to be tested before the name
    // is read. The checks below ask OpenGL and therefore come after isOpenGl_ in their condition.
    isOpenGl_ = SDL_GetRendererInfo(renderer, &info) == 0 && std::string_view(info.name) == "opengl";
    const bool supportsCompressed = isOpenGl_ &&
                                    SDL_GL_ExtensionSupported("GL_EXT_texture_compression_s3tc") &&
                                    findGlFunction<CompressedTexImage2D>("glCompressedTexImage2D");
    // createTexture() compares the longer side with this, so the smaller limit counts. Where it
    // stays 0, each texture takes the path with plain pixels.
    if (supportsCompressed) maxCompressedSide_ = std::min(info.max_texture_width, info.max_texture_height);
}

SDL_Texture* Device::createBlank(int width, int height) {
    if (!renderer_) return nullptr;
    const DriverTimer timer(*this);
    auto* texture =
        SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
    if (!texture) {
        Log::errorOnce("cannot create a texture of " + std::to_string(width) + "x" + std::to_string(height) +
                       " pixels: " + SDL_GetError());
        return nullptr;
    }
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return texture;
}

SDL_Texture* Device::createTexture(const TextureHeader& header, const TextureBlocks& blocks) {
    const PixelSize whole = header.levelSize(0);
    // Plain pixels take four bytes each, DXT5 takes one. At half size there are a quarter as many
    // pixels, so 1024x1024 in DXT5 and 512x512 in plain pixels both need 1 MiB for their largest
    // level.
    if (std::max(whole.width, whole.height) > maxCompressedSide_) {
        const PixelSize half = header.levelSize(1);
        SDL_Texture* texture = createBlank(half.width, half.height);
        if (texture)
            writePixels(texture, 0, 0, half.width, half.height, decodeLevel(header, blocks, 1).row(0));
        return texture;
    }
    // Creates the SDL texture with one pixel only: uploadCompressed() replaces its content through OpenGL,
    // and the size that SDL stores is never used.
    SDL_Texture* texture = createBlank(1, 1);
    // Returns null if there is no SDL texture, or the finished texture if the upload went well.
    // Only a refused upload goes on to the cleanup.
    if (!texture || uploadCompressed(texture, header, blocks)) return texture;
    destroy(texture);
    return nullptr;
}

bool Device::uploadCompressed(SDL_Texture* texture, const TextureHeader& header,
                              const TextureBlocks& blocks) {
    const DriverTimer timer(*this);
    if (SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) return false;
    const auto compressedTexImage2D = findGlFunction<CompressedTexImage2D>("glCompressedTexImage2D");
    const auto getError = findGlFunction<GetError>("glGetError");
    getError();  // clears errors of earlier calls
    const GLenum format =
        header.hasAlpha ? GL_COMPRESSED_RGBA_S3TC_DXT5_EXT : GL_COMPRESSED_RGB_S3TC_DXT1_EXT;
    const auto* bytes = blocks.data();
    // `bytes` moves on by the size of each level, so the order here must be that of the levels in
    // `blocks`.
    for (int level = 0; level < TextureHeader::MIP_LEVELS; ++level) {
        const PixelSize size = header.levelSize(level);
        compressedTexImage2D(GL_TEXTURE_2D, level, format, size.width, size.height, 0,
                             static_cast<GLsizei>(header.levelBytes(level)), bytes);
        bytes += header.levelBytes(level);
    }
    // With a mipmap filter OpenGL takes a texture as incomplete if its chain ends before the last
    // level expected, hence the maximum. The bias below works like this: at exactly half size the
    // level is 1 - 0.6 = 0.4, which rounds to 0. Level 1 begins where the unbiased level exceeds
    // 1.1, at about 0.47 of the full size.
    const auto set = findGlFunction<TexParameteri>("glTexParameteri");
    set(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, TextureHeader::MIP_LEVELS - 1);
    set(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    // Starts the next mip level slightly below half size. Many pictures are drawn at exactly half size, where
    // rounding would mix two levels.
    findGlFunction<TexParameterf>("glTexParameterf")(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, -0.6F);
    SDL_GL_UnbindTexture(texture);
    driverCost.bytes += blocks.size();
    // Covers all calls since the errors were cleared, so one refused level makes the whole upload
    // fail.
    return getError() == GL_NO_ERROR;
}

SDL_Texture* Device::createAlphaTexture(int width, int height, int whiteRows) {
    SDL_Texture* texture = createBlank(width, height);
    if (!texture) return nullptr;
    // Makes the same picture with four bytes or one byte per pixel, depending on the type of
    // `white`. It starts out as zeros, so only the last rows are visible: with a width of 8 and 2
    // white rows, the last 16 pixels. whiteRows must not exceed the height.
    const auto pixels = [=]<class Pixel>(Pixel white) {
        std::vector<Pixel> all(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
        std::fill(all.end() - static_cast<std::ptrdiff_t>(width) * whiteRows, all.end(), white);
        return all;
    };
    // Other renderers, or a failed binding, get white as 32-bit pixels, at four times the memory.
    if (!isOpenGl_ || SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) {
        writePixels(texture, 0, 0, width, height, pixels(0xFFFFFFFFU).data());
        return texture;
    }
    const auto alphas = pixels(std::uint8_t{0xFF});
    // Starts only here because createBlank() and writePixels() have timers of their own. Nested
    // timers would count the same time twice.
    const DriverTimer timer(*this);
    // Resets the row length, which SDL has set for its last upload.
    findGlFunction<PixelStorei>("glPixelStorei")(GL_UNPACK_ROW_LENGTH, 0);
    // GL_INTENSITY8 gives its one value to red, green, blue and alpha alike, so it is read as
    // premultiplied white.
    findGlFunction<TexImage2D>("glTexImage2D")(GL_TEXTURE_2D, 0, GL_INTENSITY8, width, height, 0,
                                               GL_LUMINANCE, GL_UNSIGNED_BYTE, alphas.data());
    SDL_GL_UnbindTexture(texture);
    driverCost.bytes += alphas.size();
    return texture;
}

// `pixels` holds ARGB words without gaps between the rows, as the row length passed on is width *
// 4 bytes.
void Device::writePixels(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels) {
    if (!renderer_) return;
    const DriverTimer timer(*this);
    const SDL_Rect where{x, y, width, height};
    SDL_UpdateTexture(texture, &where, pixels, width * 4);
    driverCost.bytes += static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4;
}

void Device::destroy(SDL_Texture* texture) {
    // SDL destroys the textures of a renderer together with it, so after close() there is nothing
    // left to free.
    if (!renderer_ || !texture) return;
    const DriverTimer timer(*this);
    SDL_DestroyTexture(texture);
}

}  // namespace engine
