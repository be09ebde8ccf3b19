/*
 * Draws one line of text from the glyphs of a bitmap font. setText and setFont both measure again,
 * so the node's size follows the text.
 */
#include "engine/widgets/BitmapLabel.h"

#include "engine/Engine.h"
#include "engine/base/Utf8.h"
#include "engine/graphics/BitmapFont.h"

namespace engine {

BitmapLabel::BitmapLabel(const std::string& fontPath, const std::string& text) : text_(text) {
    setAnchor(0.5F, 0.5F);
    setFont(fontPath);
}

void BitmapLabel::setText(const std::string& text) {
    text_ = text;
    measure();
}

void BitmapLabel::setFont(const std::string& fontPath) {
    // Without a font the size becomes zero and draw does nothing.
    font_ =
        fontPath.empty() ? nullptr : Engine::get().dataCache().get<BitmapFont>(fontPath, BitmapFont::load);
    measure();
}

void BitmapLabel::measure() {
    float width = 0;
    if (font_) {
        for (const char32_t c : decodeUtf8(text_)) {
            // Characters that the font lacks take no width, just as draw skips them.
            if (const auto* glyph = font_->find(c)) width += glyph->advance;
        }
    }
    setSize({width, font_ ? font_->lineHeight() : 0});
}

void BitmapLabel::draw(Canvas& canvas) {
    if (!font_) return;
    float pen = 0;
    for (const char32_t c : decodeUtf8(text_)) {
        const auto* glyph = font_->find(c);
        if (!glyph) continue;
        const Size size = glyph->frame.size;
        // Offsets count down from the top of the line, while y grows upwards: line height 40,
        // offset 6 and glyph height 20 put the lower edge at 14.
        canvas.drawSpriteFrame(glyph->frame,
                               {pen + glyph->offset.x, font_->lineHeight() - glyph->offset.y - size.height,
                                size.width, size.height});
        pen += glyph->advance;
    }
}

}  // namespace engine
