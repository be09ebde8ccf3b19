#pragma once

#include <filesystem>
#include <pugixml.hpp>
#include <string>
#include <vector>

#include "tools/artc/Painter.h"
#include "tools/artc/Recipe.h"

namespace artc {

// Output that a recipe describes. If machines have identical pictures, they share a product: it is drawn once
// and written to each of its files.
struct Product {
    pugi::xml_node description;  // expanded
    std::vector<std::filesystem::path> files;
};

// Attribute of a product or frame: the file that describes it, below recipes/.
inline constexpr const char* RECIPE = "recipe";

// Draws a product and writes its files. soft="2" draws a picture at half the resolution, which blurs it;
// stretch is the width in points to which it is stretched. Descriptions of products:
//   <picture file="x.png" w h [soft="2"] [stretch="1440"]>drawing</picture>
//   <sheet file="x.plist"><frame name w h/>...</sheet>
//   <font file="x.fnt" face size height><glyph char/>...</font>
//   <particles file="x.plist">JSON</particles>
//   <skeleton file="x.json" w h>, see Skeleton.cpp
void writeProduct(const Product& planned, const Painter& painter, const Library& library);

// Draws the pictures of the element <skeleton file="x.json" w h> and writes the skeleton to x.json.
// Skeleton.cpp describes the elements inside.
void writeSkeleton(const Product& product, const Painter& painter, const Library& library);

// Draws pictures in parallel. Parallel sheets alone would not use all cores, because few of them are large.
std::vector<TrimmedPicture> paintAll(const std::vector<pugi::xml_node>& drawings, const Painter& painter);

// Packs pictures and writes their pages and lists of frames: "x.plist", "x.png" and, for frames on the page
// "night", "x-night.png".
void writeSheet(const std::vector<TrimmedPicture>& pictures, const std::vector<std::filesystem::path>& lists);

// Throws if an edge cuts a picture off. Called after the pictures are written, so that the fault can be seen
// in them.
void requireUncut(const std::vector<TrimmedPicture>& pictures, const Product& product);

void saveText(const std::string& text, const std::filesystem::path& file);

}  // namespace artc
