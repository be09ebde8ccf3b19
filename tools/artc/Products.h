#pragma once

#include <filesystem>
#include <pugixml.hpp>
#include <string>
#include <vector>

#include "tools/artc/Painter.h"
#include "tools/artc/Recipe.h"

namespace artc {

// One thing that a recipe describes. Skins that look alike share a product: it is drawn once and
// written to each of its files.
struct Product {
    pugi::xml_node description;  // expanded
    std::vector<std::filesystem::path> files;
    std::string recipe = {};  // where it is described; each frame of a sheet names its own
};
inline constexpr const char* RECIPE = "recipe";  // the frames' attribute

// <picture file="x.png" w h [soft="2"] [stretch="1440"]>, <sheet file="x.plist"><frame name w h/>...</sheet>,
// <font file="x.fnt" face size height><glyph char/>...</font>, <particles file="x.plist">JSON</particles>
void writeProduct(const Product& product, const Painter& painter, const Library& library);

// <skeleton file="x.json" w h>, see Skeleton.cpp
void writeSkeleton(const Product& product, const Painter& painter, const Library& library);

// Paints the drawings side by side. Few sheets are large, so this is what keeps all cores busy.
std::vector<TrimmedPicture> paintAll(const std::vector<pugi::xml_node>& drawings, const Painter& painter);

// Packs the pictures and writes the pages and the list of their frames: "x.plist", "x.png" and, for frames of
// the page "night", "x-night.png".
void writeSheet(const std::vector<TrimmedPicture>& pictures, const std::vector<std::filesystem::path>& lists);

// Throws where an edge cuts a drawing off. It comes last: the pictures are written, and one sees what is
// missing.
void requireUncut(const std::vector<TrimmedPicture>& pictures, const Product& product);

void saveText(const std::string& text, const std::filesystem::path& file);

}  // namespace artc
