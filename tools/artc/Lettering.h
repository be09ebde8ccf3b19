#pragma once

#include <filesystem>
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace artc {

// Registers the fonts in art/node_modules besides the installed ones. Call this once, before any other
// function.
void addFonts(const std::filesystem::path& folder);

// Returns the outlines of <lettering text= font= size= x= y=/> as path data. Lines break at "|". Optional:
//   fit="200"     shrinks the text to this width              wrap="300"    breaks lines at this width
//   arc="400"     bends the text upwards along a circle of this radius (negative: downwards)
//   spacing="2"   points between letters, more between words  leading="1.1" line height in font sizes
//   align="left"  x is the left end ("right": the right end) instead of the middle
//   even="1"      makes the lines that "wrap" creates similar in length
//   hang="1"      y is the middle of the first line, not of all lines
std::string toPathData(pugi::xml_node node);

// Returns the width of a text in points, up to the position of a letter after it.
double advance(const std::string& font, double size, const std::string& text);

// Splits a text into its characters.
std::vector<std::string> splitCharacters(std::string_view text);

bool isLetteringAttribute(std::string_view name);

}  // namespace artc
