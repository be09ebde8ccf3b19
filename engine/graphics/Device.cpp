#include "engine/graphics/Device.h"

#include <SDL.h>
#include <SDL_image.h>
#include <SDL_opengl.h>

#include <string_view>

#include "engine/base/Log.h"

namespace engine {

Device::Device(SDL_Renderer* renderer) : renderer_(renderer) {
    IMG_Init(IMG_INIT_PNG);  // before several threads read pictures
    SDL_RendererInfo info;
    openGl_ = SDL_GetRendererInfo(renderer, &info) == 0 && std::string_view(info.name) == "opengl";
}

SDL_Texture* Device::createTexture(const Pixels& pixels, bool smallCopies) {
    if (!renderer_) return nullptr;
    auto* texture = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                      pixels.width, pixels.height);
    if (!texture) {
        Log::errorOnce(std::string("No texture: ") + SDL_GetError());
        return nullptr;
    }
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    SDL_UpdateTexture(texture, nullptr, pixels.values.data(), pixels.width * 4);
    if (smallCopies) addSmallCopies(texture);
    return texture;
}

void Device::write(SDL_Texture* texture, int x, int y, int width, int height, const void* pixels) {
    const SDL_Rect where{x, y, width, height};
    if (renderer_) SDL_UpdateTexture(texture, &where, pixels, width * 4);
}

void Device::destroy(SDL_Texture* texture) {
    if (renderer_ && texture) SDL_DestroyTexture(texture);
}

// SDL has no mipmaps of its own. Half and quarter size are enough: nothing is drawn smaller than that for
// long, and more levels would mix neighbours on a sheet.
void Device::addSmallCopies(SDL_Texture* texture) {
    if (!openGl_) return;
    using Generate = void(APIENTRY*)(GLenum);
    using SetInt = void(APIENTRY*)(GLenum, GLenum, GLint);
    using SetFloat = void(APIENTRY*)(GLenum, GLenum, GLfloat);
    static const auto generate = reinterpret_cast<Generate>(SDL_GL_GetProcAddress("glGenerateMipmap"));
    static const auto setInt = reinterpret_cast<SetInt>(SDL_GL_GetProcAddress("glTexParameteri"));
    static const auto setFloat = reinterpret_cast<SetFloat>(SDL_GL_GetProcAddress("glTexParameterf"));
    if (!generate || !setInt || !setFloat || SDL_GL_BindTexture(texture, nullptr, nullptr) != 0) return;
    setInt(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, 2);
    setInt(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    setFloat(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, -0.5F);  // the next copy from exactly half size on
    generate(GL_TEXTURE_2D);
    SDL_GL_UnbindTexture(texture);
}

}  // namespace engine
