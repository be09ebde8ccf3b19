#pragma once

#include <string_view>

namespace engine {

class Label;

// Text styles for pages. In a layout: "style": "headline"; in code:
//
//     create<Label>(text, TextStyle::Body);
//
// Size, colour and shadow can be changed afterwards, but the size must not be smaller than that of a caption:
// its capitals are 16 points high, the smallest size that is readable on a phone.
enum class TextStyle {
    Headline,  // title of the page
    Number,    // main figure of the page: a win, a prize
    Button,
    Body,
    Caption,  // note beside something: a price, a date
};

void applyStyle(Label& label, TextStyle style);
// Returns false if there is no style of that name.
bool applyStyle(Label& label, std::string_view name);

}  // namespace engine
