#pragma once

#include <png.h>

#include <cstdint>
#include <string>
#include <vector>

// Writes a picture for a test. Its pixels are numbers: 0xAARRGGBB.
inline void writePng(const std::string& file, unsigned width, const std::vector<std::uint32_t>& pixels) {
    png_image picture{};
    picture.version = PNG_IMAGE_VERSION;
    picture.width = width;
    picture.height = static_cast<unsigned>(pixels.size()) / width;
    picture.format = PNG_FORMAT_BGRA;
    png_image_write_to_file(&picture, file.c_str(), 0, pixels.data(), 0, nullptr);
}
