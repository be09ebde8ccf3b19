#include "engine/graphics/PictureFile.h"

#include <png.h>
#include <webp/decode.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <iterator>
#include <span>
#include <string_view>

namespace engine {
namespace {

// The reader of one file. libpng reports errors by its return values here and never jumps.
class PngReader {
  public:
    explicit PngReader(const std::string& file) {
        image_.version = PNG_IMAGE_VERSION;
        opened_ = png_image_begin_read_from_file(&image_, file.c_str()) != 0;
        image_.format = PNG_FORMAT_BGRA;  // as numbers: ARGB
    }
    ~PngReader() { png_image_free(&image_); }
    PngReader(const PngReader&) = delete;
    PngReader& operator=(const PngReader&) = delete;

    bool opened() const { return opened_; }
    PixelSize size() const { return {static_cast<int>(image_.width), static_cast<int>(image_.height)}; }
    bool read(Pixels& pixels) {
        return png_image_finish_read(&image_, nullptr, pixels.row(0), pixels.width() * 4, nullptr) != 0;
    }

  private:
    png_image image_{};
    bool opened_ = false;
};

constexpr int LARGEST = 16384;
constexpr int EDGE_RIGHT = 4, EDGE_BELOW = 8;  // at least

using Head = std::array<std::uint8_t, 64>;

// Behind the signature comes a chunk whose name is followed by the size.
PixelSize pngSize(const Head& head) {
    constexpr std::size_t NAME = 12, WIDTH = 16, HEIGHT = 20;
    constexpr std::string_view FIRST_CHUNK = "IHDR";
    if (png_sig_cmp(head.data(), 0, 8) != 0 ||
        !std::ranges::equal(FIRST_CHUNK, std::span(head).subspan<NAME, 4>()))
        return {};
    const auto number = [&](std::size_t place) { return static_cast<int>(png_get_uint_32(&head[place])); };
    return {number(WIDTH), number(HEIGHT)};
}

PixelSize webpSize(const Head& head) {
    PixelSize size;
    return WebPGetInfo(head.data(), head.size(), &size.width, &size.height) ? size : PixelSize{};
}

// Decodes right into the picture, premultiplied.
bool readWebp(const std::string& file, Pixels& pixels, PixelSize expected) {
    std::ifstream in(file, std::ios::binary);
    const std::string data{std::istreambuf_iterator<char>(in), {}};
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(data.data());
    WebPDecoderConfig decoder;
    if (!WebPInitDecoderConfig(&decoder) ||
        WebPGetFeatures(bytes, data.size(), &decoder.input) != VP8_STATUS_OK)
        return false;
    if (PixelSize{decoder.input.width, decoder.input.height} != expected) return false;
    decoder.output.colorspace = MODE_bgrA;  // as numbers: ARGB
    decoder.output.is_external_memory = 1;
    decoder.output.u.RGBA = {reinterpret_cast<std::uint8_t*>(pixels.row(0)), pixels.width() * 4,
                             pixels.count() * 4};
    return WebPDecode(bytes, data.size(), &decoder) == VP8_STATUS_OK;
}

std::uint32_t premultiplied(std::uint32_t argb) {
    const std::uint32_t opacity = argb >> 24;
    const auto channel = [&](int shift) {
        const std::uint32_t product = (argb >> shift & 0xFF) * opacity + 128;  // divided by 255, rounded
        return (product + (product >> 8)) >> 8 << shift;
    };
    return opacity << 24 | channel(16) | channel(8) | channel(0);
}

bool readPng(const std::string& file, Pixels& pixels, PixelSize expected) {
    PngReader png(file);
    if (!png.opened() || png.size() != expected || !png.read(pixels)) return false;
    for (int y = 0; y < expected.height; ++y) {
        std::uint32_t* row = pixels.row(y);
        std::transform(row, row + expected.width, row, premultiplied);
    }
    return true;
}

void drawBorder(Pixels& pixels, PixelSize picture) {
    for (int y = 0; y < picture.height; ++y) {
        std::uint32_t* end = pixels.row(y) + picture.width;
        std::fill(end, pixels.row(y) + pixels.width(), end[-1]);
    }
    for (int i = 0; i < EDGE_BELOW; ++i) {
        std::copy_n(pixels.row(picture.height - 1), pixels.width(), pixels.row(picture.height + i));
    }
    std::fill(pixels.row(picture.height + EDGE_BELOW), pixels.row(pixels.height()), 0xFFFFFFFFU);
}

}  // namespace

std::optional<PixelSize> readPictureSize(const std::string& file) {
    Head head{};
    std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(head.data()), head.size());
    const PixelSize png = pngSize(head);
    const PixelSize size = png.width > 0 ? png : webpSize(head);
    const auto [least, most] = std::minmax(size.width, size.height);
    if (least < 1 || most > LARGEST) return std::nullopt;
    return size;
}

Pixels readPicture(const std::string& file, PixelSize expected) {
    const PixelSize whole = withBorder(expected);
    Pixels picture(whole.width, whole.height);
    if (!readPng(file, picture, expected) && !readWebp(file, picture, expected)) return {};
    drawBorder(picture, expected);
    return picture;
}

PixelSize withBorder(PixelSize picture) {
    const auto inFours = [](int pixels) { return (pixels + 3) / 4 * 4; };
    return {inFours(picture.width + EDGE_RIGHT), inFours(picture.height + EDGE_BELOW + WHITE_ROWS)};
}

}  // namespace engine
