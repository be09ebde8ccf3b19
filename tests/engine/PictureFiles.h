#pragma once

#include <png.h>

#include <algorithm>
#include <cstdint>
#include <fstream>
#include <string>
#include <vector>

#include "engine/graphics/TextureEncoder.h"

namespace engine {

// Writes a texture file for a test. The pixels are premultiplied: 0xAARRGGBB.
inline void writePicture(const std::string& file, int width, const std::vector<std::uint32_t>& pixels) {
    Pixels picture(width, static_cast<int>(pixels.size()) / width);
    std::ranges::copy(pixels, picture.row(0));
    std::ofstream(file, std::ios::binary) << encodeTexture(picture);
}

// Returns the pixels of a screenshot, or none if it cannot be read.
inline Pixels readPng(const std::string& file) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (png_image_begin_read_from_file(&png, file.c_str()) == 0) return {};
    png.format = PNG_FORMAT_BGRA;
    Pixels pixels(static_cast<int>(png.width), static_cast<int>(png.height));
    png_image_finish_read(&png, nullptr, pixels.row(0), 0, nullptr);
    return pixels;
}

}  // namespace engine
