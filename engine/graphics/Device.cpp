#include "engine/graphics/Device.h"

#include <SDL.h>
#include <SDL_opengl.h>

#include <string>
#include <string_view>

#include "engine/base/Log.h"

namespace engine {
namespace {

using LoadLevel = void(APIENTRY*)(GLenum, GLint, GLint, GLsizei, GLsizei, GLint, GLenum, GLenum, const void*);
using LoadPacked = void(APIENTRY*)(GLenum, GLint, GLenum, GLsizei, GLsizei, GLint, GLsizei, const void*);
using SetInt = void(APIENTRY*)(GLenum, GLenum, GLint);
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
    unpacks_ = openGl_ && SDL_GL_ExtensionSupported("GL_EXT_texture_compression_s3tc") &&
               openGl<LoadPacked>("glCompressedTexImage2D");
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
    if (texture) load(texture, picture);
    return texture;
}

void Device::load(SDL_Texture* texture, const PackedPicture& picture) {
    const Visit visit(*this);
    if (SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) return;
    const auto loadLevel = openGl<LoadPacked>("glCompressedTexImage2D");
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
}

SDL_Texture* Device::createWhiteTexture(const Pixels& picture) {
    SDL_Texture* texture = createBlank(picture.width(), picture.height());
    if (!texture) return nullptr;
    const auto load = openGl<LoadLevel>("glTexImage2D");
    if (openGl_ && load && SDL_GL_BindTexture(texture, nullptr, nullptr) == 0) {
        load(GL_TEXTURE_2D, 0, GL_INTENSITY8, picture.width(), picture.height(), 0, GL_BGRA, GL_UNSIGNED_BYTE,
             nullptr);
        SDL_GL_UnbindTexture(texture);
    }
    write(texture, 0, 0, picture.width(), picture.height(), picture.row(0));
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
