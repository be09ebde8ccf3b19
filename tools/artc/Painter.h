#pragma once

#include <cairo.h>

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

#include "tools/artc/Cache.h"

namespace artc {

// Picture pixels for one design point.
constexpr int PIXELS_PER_POINT = 2;

using Surface = std::shared_ptr<cairo_surface_t>;

Surface makeSurface(int width, int height);
std::uint32_t pixel(const Surface& surface, int x, int y);  // ARGB

struct PaintedPicture {
    Surface surface;
    std::string cutOff;  // where an edge cuts through something that the recipe does not let run over it
};

// A picture as the packer needs it: what is left after its empty margins are cut off.
struct TrimmedPicture {
    std::string name = {};
    Surface surface = {};
    int width = 0, height = 0;
    int offsetX = 0, offsetY = 0;  // of the cut picture in the whole one
    int sourceWidth = 0, sourceHeight = 0;
    int coarse = 1;           // so many of its pixels, across and down, are one on the page
    std::string page = {};    // of the sheet; "" is the main one
    std::string cutOff = {};  // as in Painted

    int widthOnPage() const { return (width + coarse - 1) / coarse; }
    int heightOnPage() const { return (height + coarse - 1) / coarse; }
};

// The coloured drawings of the npm package that art/package.json names.
class Icons {
  public:
    explicit Icons(const std::filesystem::path& folder);
    std::string body(const std::string& name) const;

  private:
    nlohmann::json icons_;
};

// Draws the elements of a picture: plain SVG, and with it
//   <art name="pig-face" x y size [rotate] [flip="yes"]/>      a drawing, placed by its centre
//   <lettering text font size x y [fit] [wrap] [arc] .../>     a text as outlines, placed by its centre
// In a picture that is out of focus ("soft"), elements with near="1" stay sharp.
// Whatever the edge of a picture cuts off is reported, unless the recipe says that it is meant:
//   bleeds="bottom left"     it runs over these edges, as grounds do over "all"
//   overhang="40 20 0 20"    so far over the edges (top, right, bottom, left) it belongs to the frame, whose
//                            size and place stay what they are
class Painter {
  public:
    explicit Painter(const Icons& icons) : icons_(icons) {}

    PaintedPicture paint(
        pugi::xml_node picture) const;  // size in points: w, h; centred="yes": origin in the middle
    TrimmedPicture paintTrimmed(pugi::xml_node picture) const;

  private:
    using Cuts = std::set<std::string>;
    struct Stamp {
        std::string uri, cutOff;
    };

    std::shared_ptr<void> acquireSlot() const;  // waits for one; it is given back with the result
    void replaceDrawings(pugi::xml_node node, double scale, Cuts& cuts) const;
    void stamp(pugi::xml_node node, const std::string& content, double width, double height, double scale,
               Cuts& cuts) const;

    const Icons& icons_;
    mutable Cache<Stamp> stamps_{4000};  // the same animal is on many pictures
    mutable Cache<TrimmedPicture> pictures_{
        600};  // machines share most texts, languages most parts of a skeleton
    mutable std::counting_semaphore<> slots_{8};  // pictures at work at once: each takes tens of megabytes
};

}  // namespace artc
