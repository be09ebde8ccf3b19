#include "engine/graphics/Device.h"

#include <SDL.h>
#include <SDL_opengl.h>

#include <string>
#include <string_view>

#include "engine/base/Log.h"

namespace engine {
namespace {

using LoadLevel = void(APIENTRY*)(GLenum, GLint, GLint, GLsizei, GLsizei, GLint, GLenum, GLenum, const void*);
using MakeCopies = void(APIENTRY*)(GLenum);
using SetInt = void(APIENTRY*)(GLenum, GLenum, GLint);
using SetFloat = void(APIENTRY*)(GLenum, GLenum, GLfloat);

}  // namespace

Device::Device(SDL_Renderer* renderer) : renderer_(renderer) {
    SDL_RendererInfo info;
    openGl_ = SDL_GetRendererInfo(renderer, &info) == 0 && std::string_view(info.name) == "opengl";
}

SDL_Texture* Device::createTexture(int width, int height) {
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

SDL_Texture* Device::createWhiteTexture(const Pixels& picture) {
    SDL_Texture* texture = createTexture(picture.width(), picture.height());
    if (!texture) return nullptr;
    const auto load = reinterpret_cast<LoadLevel>(SDL_GL_GetProcAddress("glTexImage2D"));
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

// SDL has no mipmaps of its own: they go past it to OpenGL. The functions are asked for each
// time: the next window may come with another driver.
void Device::addSmallCopies(SDL_Texture* texture) {
    if (!renderer_ || !openGl_) return;
    const Visit visit(*this);
    const auto makeCopies = reinterpret_cast<MakeCopies>(SDL_GL_GetProcAddress("glGenerateMipmap"));
    const auto set = reinterpret_cast<SetInt>(SDL_GL_GetProcAddress("glTexParameteri"));
    const auto setReal = reinterpret_cast<SetFloat>(SDL_GL_GetProcAddress("glTexParameterf"));
    if (!makeCopies || !set || !setReal || SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) return;
    // Two are enough: nothing is drawn smaller than an eighth for long, and more would mix neighbours on a
    // sheet.
    set(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, 2);
    set(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    // The next copy from a little below half size on: most pictures are drawn at exactly half, and rounding
    // would mix two copies there.
    setReal(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, -0.6F);
    makeCopies(GL_TEXTURE_2D);
    SDL_GL_UnbindTexture(texture);
}

}  // namespace engine
