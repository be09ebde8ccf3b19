#include "engine/widgets/Label.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/Engine.h"
#include "engine/graphics/GlyphAtlas.h"

namespace engine {

struct Label::Look {
    struct Outline {
        Color color;
        float width = 0;
    };
    struct Shadow {
        Color color;
        Point offset;
    };

    std::string text;
    const Typeface* face = nullptr;
    TextLayout::Style style;
    float maxWidth = 0;
    std::optional<Outline> outline;
    std::optional<Shadow> shadow;
    TextLayout layout;
    float drawnSize = 0;  // the font size after shrinking to maxWidth
};

namespace {

// Draws all characters in one colour, or in the node's own.
void drawGlyphs(Canvas& canvas, const TextLayout& layout, const Typeface& face, float size, float outline,
                Point offset, std::optional<Color> color) {
    const int pixels = GlyphPages::pixelSizeFor(size * canvas.sharpness());
    const int border = outline > 0 ? std::max(1, static_cast<int>(std::lround(outline / size * pixels))) : 0;
    for (const auto& glyph : layout.glyphs) {
        const auto& drawn = canvas.glyphs().find(face, glyph.character, pixels, border);
        if (!drawn.frame.texture) continue;
        const Rect where{glyph.pen.x + offset.x + drawn.place.x * size,
                         glyph.pen.y + offset.y + drawn.place.y * size, drawn.place.width * size,
                         drawn.place.height * size};
        if (color) {
            canvas.frameInColor(drawn.frame, where, *color);
        } else {
            canvas.frame(drawn.frame, where);
        }
    }
}

}  // namespace

Label::Label() : Label("", "", 20) {}

Label::Label(const std::string& text, const std::string& font, float fontSize)
    : look_(std::make_unique<Look>()) {
    setAnchor(0.5F, 0.5F);
    look_->text = text;
    look_->style.size = fontSize;
    look_->face = &Engine::get().fonts().face(font);
    arrange();
}

Label::Label(const std::string& text, TextStyle style) : Label(text, "", 20) {
    applyStyle(*this, style);
}

Label::~Label() = default;

void Label::arrange() {
    Look& look = *look_;
    look.layout = TextLayout::of(look.text, *look.face, look.style);
    look.drawnSize = look.style.size;
    if (look.maxWidth > 0 && look.layout.size.width > look.maxWidth) {
        TextLayout::Style smaller = look.style;
        smaller.size *= look.maxWidth / look.layout.size.width;
        look.layout = TextLayout::of(look.text, *look.face, smaller);
        look.drawnSize = smaller.size;
    }
    setSize(look.layout.size);
}

void Label::setText(const std::string& text) {
    if (text == look_->text) return;
    look_->text = text;
    arrange();
}

const std::string& Label::text() const {
    return look_->text;
}

void Label::setFont(const std::string& font) {
    look_->face = &Engine::get().fonts().face(font);
    arrange();
}

void Label::setFontSize(float size) {
    look_->style.size = size;
    arrange();
}

float Label::fontSize() const {
    return look_->style.size;
}

void Label::setBox(Size box, Align align, VerticalAlign vertical) {
    look_->style.box = box;
    look_->style.align = align;
    look_->style.vertical = vertical;
    arrange();
}

void Label::setAlign(Align align) {
    look_->style.align = align;
    arrange();
}

void Label::setOutline(Color color, float width) {
    look_->outline = Look::Outline{color, width};
}

void Label::setShadow(Color color, Point offset) {
    look_->shadow = Look::Shadow{color, offset};
}

void Label::setMaxWidth(float width) {
    look_->maxWidth = width;
    arrange();
}

float Label::maxWidth() const {
    return look_->maxWidth;
}

void Label::draw(Canvas& canvas) {
    const Look& look = *look_;
    const float outline = look.outline ? look.outline->width : 0;
    const auto pass = [&](float border, Point offset, std::optional<Color> color) {
        drawGlyphs(canvas, look.layout, *look.face, look.drawnSize, border, offset, color);
    };
    if (look.shadow) pass(outline, look.shadow->offset, look.shadow->color);
    if (outline > 0) pass(outline, {}, look.outline->color);
    pass(0, {}, std::nullopt);
}

}  // namespace engine
