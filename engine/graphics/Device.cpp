#include "engine/graphics/Device.h"

#include <SDL.h>
#include <SDL_opengl.h>

#include <string>
#include <string_view>

#include "engine/base/Log.h"

namespace engine {
namespace {

using LoadLevel = void(APIENTRY*)(GLenum, GLint, GLint, GLsizei, GLsizei, GLint, GLenum, GLenum, const void*);
using SetInt = void(APIENTRY*)(GLenum, GLenum, GLint);
using SetStore = void(APIENTRY*)(GLenum, GLint);
using SetFloat = void(APIENTRY*)(GLenum, GLenum, GLfloat);

}  // namespace

Device::Device(SDL_Renderer* renderer) : renderer_(renderer) {
    SDL_RendererInfo info;
    openGl_ = SDL_GetRendererInfo(renderer, &info) == 0 && std::string_view(info.name) == "opengl";
}

SDL_Texture* Device::createTexture(std::span<const Pixels> copies) {
    if (!renderer_) return nullptr;
    const Pixels& picture = copies.front();
    auto* texture = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                      picture.width(), picture.height());
    if (!texture) {
        Log::errorOnce(std::string("No texture: ") + SDL_GetError());
        return nullptr;
    }
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    if (copies.size() == 1 || !loadCopies(texture, copies)) {
        SDL_UpdateTexture(texture, nullptr, picture.row(0), picture.width() * 4);
    }
    return texture;
}

void Device::write(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels) {
    const SDL_Rect where{x, y, width, height};
    if (renderer_) SDL_UpdateTexture(texture, &where, pixels, width * 4);
}

void Device::destroy(SDL_Texture* texture) {
    if (renderer_ && texture) SDL_DestroyTexture(texture);
}

// SDL has no mipmaps of its own: they go past it to OpenGL. The functions are asked for each
// time: the next window may come with another driver.
bool Device::loadCopies(SDL_Texture* texture, std::span<const Pixels> copies) {
    if (!openGl_) return false;
    const auto load = reinterpret_cast<LoadLevel>(SDL_GL_GetProcAddress("glTexImage2D"));
    const auto set = reinterpret_cast<SetInt>(SDL_GL_GetProcAddress("glTexParameteri"));
    const auto setReal = reinterpret_cast<SetFloat>(SDL_GL_GetProcAddress("glTexParameterf"));
    const auto store = reinterpret_cast<SetStore>(SDL_GL_GetProcAddress("glPixelStorei"));
    if (!load || !store || !set || !setReal || SDL_GL_BindTexture(texture, nullptr, nullptr) != 0)
        return false;
    // First how many there will be, so that the driver makes room for all at once.
    set(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, static_cast<GLint>(copies.size() - 1));
    set(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    // The next copy from a little below half size on: most pictures are drawn at exactly half, and rounding
    // would mix two copies there.
    setReal(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, -0.6F);
    store(GL_UNPACK_ROW_LENGTH, 0);  // SDL has left the width of its last picture here
    for (std::size_t level = 0; level < copies.size(); ++level) {
        const Pixels& copy = copies[level];
        load(GL_TEXTURE_2D, static_cast<GLint>(level), GL_RGBA8, copy.width(), copy.height(), 0, GL_BGRA,
             GL_UNSIGNED_INT_8_8_8_8_REV, copy.row(0));
    }
    SDL_GL_UnbindTexture(texture);

    // The driver puts the copies together when they are first drawn, and needs them twice until then. A
    // triangle of no size makes it do so now, one texture after the other.
    const SDL_Vertex nowhere[3] = {};
    SDL_RenderGeometry(renderer_, texture, nowhere, 3, nullptr, 0);
    SDL_RenderFlush(renderer_);
    return true;
}

}  // namespace engine
