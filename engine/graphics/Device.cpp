#include "engine/graphics/Device.h"

#include <SDL.h>
#include <SDL_opengl.h>

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Log.h"

namespace engine {
namespace {

using LoadLevel = void(APIENTRY*)(GLenum, GLint, GLint, GLsizei, GLsizei, GLint, GLenum, GLenum, const void*);
using LoadPacked = void(APIENTRY*)(GLenum, GLint, GLenum, GLsizei, GLsizei, GLint, GLsizei, const void*);
using SetStore = void(APIENTRY*)(GLenum, GLint);
using SetInt = void(APIENTRY*)(GLenum, GLenum, GLint);
using TakeError = GLenum(APIENTRY*)();
using SetFloat = void(APIENTRY*)(GLenum, GLenum, GLfloat);

// SDL knows neither packed pictures nor small copies: they go past it to OpenGL. Its functions are asked for
// each time, as the next window may come with another driver.
template <class Function>
Function openGl(const char* name) {
    return reinterpret_cast<Function>(SDL_GL_GetProcAddress(name));
}

}  // namespace

Device::Device(SDL_Renderer* renderer) : renderer_(renderer) {
    SDL_RendererInfo info;
    openGl_ = SDL_GetRendererInfo(renderer, &info) == 0 && std::string_view(info.name) == "opengl";
    const bool unpacks = openGl_ && SDL_GL_ExtensionSupported("GL_EXT_texture_compression_s3tc") &&
                         openGl<LoadPacked>("glCompressedTexImage2D");
    if (unpacks) largestPacked_ = std::min(info.max_texture_width, info.max_texture_height);
}

SDL_Texture* Device::createBlank(int width, int height) {
    if (!renderer_) return nullptr;
    const Visit visit(*this);
    auto* texture =
        SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
    if (!texture) {
        Log::errorOnce(std::string("No texture: ") + SDL_GetError());
        return nullptr;
    }
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return texture;
}

SDL_Texture* Device::createTexture(const PackedPicture& picture) {
    const auto& whole = picture.levels[0];
    if (!picture.isPacked) {
        SDL_Texture* texture = createBlank(whole.width, whole.height);
        if (texture) write(texture, 0, 0, whole.width, whole.height, picture.bytes.data());
        return texture;
    }
    // What SDL makes is replaced, and nobody asks it for the size: so it need not make room for all pixels.
    SDL_Texture* texture = createBlank(1, 1);
    if (!texture || load(texture, picture)) return texture;
    destroy(texture);
    return nullptr;
}

bool Device::load(SDL_Texture* texture, const PackedPicture& picture) {
    const Visit visit(*this);
    if (SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) return false;
    const auto loadLevel = openGl<LoadPacked>("glCompressedTexImage2D");
    const auto takeError = openGl<TakeError>("glGetError");
    takeError();  // somebody else's
    const auto* bytes = picture.bytes.data();
    GLint number = 0;
    for (const auto& level : picture.levels) {
        loadLevel(GL_TEXTURE_2D, number++, GL_COMPRESSED_RGBA_S3TC_DXT5_EXT, level.width, level.height, 0,
                  static_cast<GLsizei>(level.bytes), bytes);
        bytes += level.bytes;
    }
    if (number > 1) {
        const auto set = openGl<SetInt>("glTexParameteri");
        set(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, number - 1);
        set(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
        // The next copy from a little below half size on: most pictures are drawn at exactly half, and
        // rounding would mix two copies there.
        openGl<SetFloat>("glTexParameterf")(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, -0.6F);
    }
    SDL_GL_UnbindTexture(texture);
    toll.bytes += picture.bytes.size();
    return takeError() == GL_NO_ERROR;
}

SDL_Texture* Device::createWhiteTexture(int width, int height, int whiteRows) {
    SDL_Texture* texture = createBlank(width, height);
    if (!texture) return nullptr;
    const auto pixels = [=]<class Pixel>(Pixel white) {
        std::vector<Pixel> all(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
        std::fill(all.end() - static_cast<std::ptrdiff_t>(width) * whiteRows, all.end(), white);
        return all;
    };
    if (!openGl_ || SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) {
        write(texture, 0, 0, width, height, pixels(0xFFFFFFFFU).data());
        return texture;
    }
    const auto opacities = pixels(std::uint8_t{0xFF});
    const Visit visit(*this);
    openGl<SetStore>("glPixelStorei")(GL_UNPACK_ROW_LENGTH, 0);  // SDL leaves there what it wrote last
    openGl<LoadLevel>("glTexImage2D")(GL_TEXTURE_2D, 0, GL_INTENSITY8, width, height, 0, GL_LUMINANCE,
                                      GL_UNSIGNED_BYTE, opacities.data());
    SDL_GL_UnbindTexture(texture);
    toll.bytes += opacities.size();
    return texture;
}

void Device::write(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels) {
    if (!renderer_) return;
    const Visit visit(*this);
    const SDL_Rect where{x, y, width, height};
    SDL_UpdateTexture(texture, &where, pixels, width * 4);
    toll.bytes += static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4;
}

void Device::destroy(SDL_Texture* texture) {
    if (!renderer_ || !texture) return;
    const Visit visit(*this);
    SDL_DestroyTexture(texture);
}

}  // namespace engine
