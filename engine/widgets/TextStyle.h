#pragma once

#include <string_view>

namespace engine {

class Label;

// The typography of every page. In a layout: "style": "headline"; in code:
//
//     create<Label>(text, TextStyle::Body);
//
// A size, colour or shadow of its own may follow, but no smaller size than a caption's: its capitals are 16
// points high, the least that can be read on a phone.
enum class TextStyle {
    Headline,  // the page's title
    Number,    // what the page is about: a win, a prize
    Button,
    Body,
    Caption,  // what stands beside something: a price, a date
};

void applyStyle(Label& label, TextStyle style);
// False: no style has that name.
bool applyStyle(Label& label, std::string_view name);

}  // namespace engine
