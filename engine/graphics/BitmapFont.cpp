/*
 * Builds a font from a JSON description and the atlas page it names. `load` converts the pixel
 * measures to points once, so `find` only looks up finished glyphs.
 */
#include "engine/graphics/BitmapFont.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"

namespace engine {

std::shared_ptr<const BitmapFont> BitmapFont::load(const std::string& path) {
    Pictures& pictures = Engine::get().pictures();
    const Json file = pictures.loadJson(path, "bitmap font");
    const auto page =
        file.is_null() ? nullptr : pictures.findAtlasPage(path, jsonValue<std::string>(file, "page", ""));
    if (!page) return nullptr;
    // Checked first because `[]` on a constant JSON object requires that the key exists.
    if (!file.contains("glyphs")) {
        Log::errorOnce(path + ": \"glyphs\" is missing");
        return nullptr;
    }

    page->request();
    auto font = std::make_shared<BitmapFont>();
    // Reads the number of pixels per point, which is higher for fonts that are shown enlarged.
    const float density = std::max(1.0F, jsonValue(file, "density", PIXELS_PER_POINT));
    font->lineHeight_ = jsonValue(file, "lineHeight", 0.0F) / density;
    for (const auto& [key, glyph] : file["glyphs"].items()) {
        const auto number = [&from = glyph](const char* name) { return jsonValue(from, name, 0.0F); };
        const std::u32string character = decodeUtf8(key);
        // The key is the character itself in UTF-8. An empty key has no first element, and of a
        // longer key only the first character counts.
        if (character.empty()) continue;
        const Rect pixels{number("x"), number("y"), number("w"), number("h")};
        const Size size{pixels.width / density, pixels.height / density};
        // The place on the page stays in pixels, while lengths are divided: at density 2 a glyph
        // 20 pixels wide takes 10 points. The trimmed area equals the full size, as glyphs have no
        // cut margins.
        font->glyphs_[character[0]] = {{page, pixels, size, {0, 0, size.width, size.height}},
                                       {number("offsetX") / density, number("offsetY") / density},
                                       number("advance") / density};
    }
    return font;
}

const BitmapFont::Glyph* BitmapFont::find(char32_t character) const {
    const auto found = glyphs_.find(character);
    return found == glyphs_.end() ? nullptr : &found->second;
}

}  // namespace engine
