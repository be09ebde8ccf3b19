#pragma once

#include <filesystem>
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace artc {

// Makes the fonts of art/node_modules known beside the installed ones. Call it once, before any lettering.
void addFonts(const std::filesystem::path& folder);

// The outlines of <lettering text= font= size= x= y=/> as path data. Lines part at "|"; optional:
//   fit="200"     shrinks the text until it is no wider       wrap="300"    parts lines at that width
//   arc="400"     bends the text up over a circle of that radius (negative: down)
//   spacing="2"   points between letters, more between words  leading="1.1" line height in font sizes
//   align="left"  x is the left end ("right": the right one) instead of the middle
//   even="1"      lines that wrap parts are of like length
std::string toPathData(pugi::xml_node lettering);

// How far the next letter stands from this one, in points.
double advance(const std::string& font, double size, const std::string& text);

// A text taken apart into its characters.
std::vector<std::string> splitCharacters(std::string_view text);

bool isLetteringAttribute(std::string_view name);

}  // namespace artc
