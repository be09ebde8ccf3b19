/*
 * Lays out a text in a typeface and draws its glyphs from an atlas, with an optional shadow and
 * outline. Changes to text, font, size, box or maximum width go through updateLayout, which also
 * sets the node's size. Outline and shadow are only stored and take effect in draw, which paints
 * the glyphs in up to three passes from back to front.
 */
#include "engine/widgets/Label.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/Engine.h"
#include "engine/graphics/GlyphAtlas.h"

namespace engine {

struct Label::Content {
    struct Outline {
        Color color;
        float width = 0;
    };
    struct Shadow {
        Color color;
        Point offset;
    };

    std::string text;
    // Not owned; the constructor sets it before the first layout, which dereferences it.
    const Typeface* face = nullptr;
    // Holds the requested font size, which shrinking doesn't change.
    TextLayout::Style style;
    float maxWidth = 0;
    std::optional<Outline> outline;
    std::optional<Shadow> shadow;
    TextLayout layout;
    float fittedFontSize = 0;  // font size after shrinking to the maximum width
};

namespace {

// Draws all characters in `color`, or in the node's colour.
void drawGlyphs(Canvas& canvas, const TextLayout& layout, const Typeface& face, float size, float outline,
                Point offset, std::optional<Color> color) {
    // Picks the glyph size in real pixels, so text stays sharp when the canvas is scaled.
    const int pixels = GlyphAtlas::pixelSizeFor(size * canvas.pixelsPerUnit());
    // Converts the outline to whole pixels: width 2 at font size 20 and 40 pixels gives 4. The
    // minimum of 1 keeps a thin outline from vanishing.
    const int border = outline > 0 ? std::max(1, static_cast<int>(std::lround(outline / size * pixels))) : 0;
    for (const auto& glyph : layout.glyphs) {
        const auto& drawn = canvas.glyphs().find(face, glyph.character, pixels, border);
        // Nothing to draw, and the glyphs after it keep their places, as the layout has already
        // set each pen position.
        if (!drawn.frame.texture) continue;
        // The bounds are relative to a font size of 1: a width of 0.5 at size 20 covers 10 units.
        const Rect where{glyph.pen.x + offset.x + drawn.bounds.x * size,
                         glyph.pen.y + offset.y + drawn.bounds.y * size, drawn.bounds.width * size,
                         drawn.bounds.height * size};
        if (color) {
            canvas.drawSpriteFrameInColor(drawn.frame, where, *color);
        } else {
            canvas.drawSpriteFrame(drawn.frame, where);
        }
    }
}

}  // namespace

Label::Label() : Label("", "", 20) {}

Label::Label(const std::string& text, const std::string& font, float fontSize)
    : content_(std::make_unique<Content>()) {
    setAnchor(0.5F, 0.5F);
    content_->text = text;
    content_->style.size = fontSize;
    content_->face = &Engine::get().fonts().face(font);
    updateLayout();
}

Label::Label(const std::string& text, TextStyle style) : Label(text, "", 20) {
    applyStyle(*this, style);
}

// Defined here because unique_ptr needs the complete Content to delete it.
Label::~Label() = default;

void Label::updateLayout() {
    Content& content = *content_;
    content.layout = TextLayout::of(content.text, *content.face, content.style);
    content.fittedFontSize = content.style.size;
    // Shrinks in proportion: a text 300 wide at size 30 with a maximum of 200 is laid out again at
    // size 20. The style keeps 30, so a shorter text or a larger maximum brings the full size
    // back.
    if (content.maxWidth > 0 && content.layout.size.width > content.maxWidth) {
        TextLayout::Style smaller = content.style;
        smaller.size *= content.maxWidth / content.layout.size.width;
        content.layout = TextLayout::of(content.text, *content.face, smaller);
        content.fittedFontSize = smaller.size;
    }
    setSize(content.layout.size);
}

void Label::setText(const std::string& text) {
    // Spares a new layout when the text is set repeatedly without a change.
    if (text == content_->text) return;
    content_->text = text;
    updateLayout();
}

const std::string& Label::text() const {
    return content_->text;
}

void Label::setFont(const std::string& font) {
    content_->face = &Engine::get().fonts().face(font);
    updateLayout();
}

void Label::setFontSize(float size) {
    content_->style.size = size;
    updateLayout();
}

float Label::fontSize() const {
    return content_->style.size;
}

void Label::setBox(Size box, Align align, VerticalAlign vertical) {
    content_->style.box = box;
    content_->style.align = align;
    content_->style.vertical = vertical;
    updateLayout();
}

void Label::setAlign(Align align) {
    content_->style.align = align;
    updateLayout();
}

// Needs no new layout, as the outline doesn't count towards the node's size.
void Label::setOutline(Color color, float width) {
    content_->outline = Content::Outline{color, width};
}

void Label::setShadow(Color color, Point offset) {
    content_->shadow = Content::Shadow{color, offset};
}

void Label::setMaxWidth(float width) {
    content_->maxWidth = width;
    updateLayout();
}

float Label::maxWidth() const {
    return content_->maxWidth;
}

void Label::draw(Canvas& canvas) {
    const Content& content = *content_;
    const float outline = content.outline ? content.outline->width : 0;
    const auto pass = [&](float border, Point offset, std::optional<Color> color) {
        drawGlyphs(canvas, content.layout, *content.face, content.fittedFontSize, border, offset, color);
    };
    // The shadow takes the outline's width too, so it has the shape of the outlined text.
    if (content.shadow) pass(outline, content.shadow->offset, content.shadow->color);
    if (outline > 0) pass(outline, {}, content.outline->color);
    // Comes last to cover the inner part of the outline; without a colour given, the glyphs take
    // the node's.
    pass(0, {}, std::nullopt);
}

}  // namespace engine
