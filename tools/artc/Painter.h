#pragma once

#include <cairo.h>

#include <algorithm>
#include <cstdint>
#include <deque>
#include <filesystem>
#include <future>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <semaphore>
#include <set>
#include <string>
#include <thread>

#include "tools/artc/Cache.h"

namespace artc {

// Pixels of a picture per design point.
constexpr int PIXELS_PER_POINT = 2;

using Surface = std::shared_ptr<cairo_surface_t>;

Surface makeSurface(int width, int height);
std::uint32_t pixel(const Surface& surface, int x, int y);  // ARGB

struct PaintedPicture {
    Surface surface;
    std::string cutOff;  // where the drawing is cut off, unless the recipe permits it
};

// Picture without its empty margins, ready for packing.
struct TrimmedPicture {
    std::string name = {};
    Surface surface = {};
    int width = 0, height = 0;
    int offsetX = 0, offsetY = 0;  // of the trimmed picture in the whole one
    int sourceWidth = 0, sourceHeight = 0;
    int downscale = 1;        // scale at which the picture is packed: 2 = half the width and height
    std::string page = {};    // atlas page of the sheet; "" = main page
    std::string cutOff = {};  // as in PaintedPicture

    int widthOnPage() const { return (width + downscale - 1) / downscale; }
    int heightOnPage() const { return (height + downscale - 1) / downscale; }
};

// Colour drawings of the npm package `@iconify-json/fluent-emoji`.
class Icons {
  public:
    explicit Icons(const std::filesystem::path& folder);
    std::string body(const std::string& name) const;

  private:
    nlohmann::json icons_;
};

// Draws the elements of a picture: plain SVG, and with it
//   <art name="pig-face" x y size [rotate] [flip="yes"]/>      a drawing, placed by its centre
//   <lettering text font size x y [fit] [wrap] [arc] .../>     a text as outlines (Lettering.h)
//   <stamp w h x y [coarse]>shapes</stamp>                     shapes with filters, drawn as one picture
// In a blurred picture ("soft"), elements with near="1" stay sharp.
// Parts that the edge of a picture cuts off are reported as a fault, unless the recipe permits it:
//   bleeds="bottom left"     the drawing may continue beyond these edges; backgrounds use "all"
//   overhang="40 20 0 20"    the drawing extends this far beyond the edges (top, right, bottom, left) and is
//                            kept; the size and position of the frame don't change
class Painter {
  public:
    explicit Painter(const Icons& icons) : icons_(icons) {}

    // Maximum number of pictures that paintTrimmed() draws at once. More than 8 would take too much memory.
    static inline const unsigned MAX_PICTURES = std::clamp(std::thread::hardware_concurrency(), 1U, 8U);

    // Size in points: w, h. With centred="yes" the origin is in the middle.
    PaintedPicture paint(pugi::xml_node picture) const;
    TrimmedPicture paintTrimmed(pugi::xml_node picture) const;

  private:
    using Cuts = std::set<std::string>;
    struct Stamp {
        std::string uri, cutOff;
    };

    std::shared_ptr<void> acquireSlot() const;  // waits for a free slot; the returned object releases it
    void replaceDrawings(pugi::xml_node node, double scale, Cuts& cuts) const;
    void stamp(pugi::xml_node node, const std::string& content, double width, double height, double scale,
               Cuts& cuts) const;

    const Icons& icons_;
    mutable Cache<Stamp> stamps_{4000};  // many pictures contain the same drawing
    // Recently drawn pictures, as machines share texts and parts of skeletons.
    mutable Cache<TrimmedPicture> pictures_{600};
    mutable std::counting_semaphore<> slots_{MAX_PICTURES};
};

}  // namespace artc
