#include "engine/widgets/TextStyle.h"

#include <algorithm>
#include <array>
#include <optional>

#include "engine/widgets/Label.h"

namespace engine {
namespace {

constexpr const char* FONT = "Avenir-Black";

struct StyleDefinition {
    TextStyle style;
    std::string_view name;
    float size;
    Color color = WHITE;
    std::optional<Color> outline = std::nullopt;
    std::optional<Color> shadow = std::nullopt;
};

constexpr auto STYLES = std::to_array<StyleDefinition>({
    {.style = TextStyle::Headline, .name = "headline", .size = 34, .shadow = Color{40, 0, 40, 200}},
    {.style = TextStyle::Number,
     .name = "number",
     .size = 44,
     .color = {255, 224, 90},
     .outline = Color{90, 20, 0}},
    {.style = TextStyle::Button, .name = "button", .size = 27, .shadow = Color{0, 0, 0, 140}},
    {.style = TextStyle::Body, .name = "body", .size = 25},
    {.style = TextStyle::Caption, .name = "caption", .size = 22.5F},
});

void apply(Label& label, const StyleDefinition& definition) {
    label.setFont(FONT);
    label.setFontSize(definition.size);
    label.setColor(definition.color);
    if (definition.outline) label.setOutline(*definition.outline, 3);
    if (definition.shadow) label.setShadow(*definition.shadow, {0, -2});
}

}  // namespace

void applyStyle(Label& label, TextStyle style) {
    apply(label, *std::ranges::find(STYLES, style, &StyleDefinition::style));
}

bool applyStyle(Label& label, std::string_view name) {
    const auto* definition = std::ranges::find(STYLES, name, &StyleDefinition::name);
    if (definition == STYLES.end()) return false;
    apply(label, *definition);
    return true;
}

}  // namespace engine
