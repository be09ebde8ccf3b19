/*
 * Looks pictures up by name, first in the sheets in use, newest first, and then as a file in the
 * texture cache. sheets_ holds each added sheet's frames once, and sheetUses_ records the adds in
 * order. A hit in findOptional() also requests the texture, so that a later cache update can read
 * it in the background. Once a sheet or page is missing, hasMissingSheet_ stays set and silences
 * reports of missing frames.
 */
#include "engine/graphics/Pictures.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/graphics/TextureCache.h"

namespace engine {
namespace {

// Page coordinates are stored pixels, the other sizes points. With w 100, coarse 2 and
// PIXELS_PER_POINT 2, 50 pixels on the page are drawn 50 points wide.
SpriteFrame toSpriteFrame(const Json& entry, const std::shared_ptr<Texture>& page) {
    const auto number = [&](const char* key, float fallback) { return jsonValue(entry, key, fallback); };
    const Size drawn{number("w", 0), number("h", 0)};
    const float downscale = number("coarse", 1);  // soft pictures are stored at a lower resolution
    const Size source{number("sourceW", drawn.width), number("sourceH", drawn.height)};
    const float left = number("offsetX", 0);
    // offsetY counts down from the top of the whole picture, but trimmed counts up from its
    // bottom: sourceH 80, offsetY 5 and h 60 leave 15 pixels below, or 7.5 points.
    const float bottom = source.height - number("offsetY", 0) - drawn.height;
    return {page,
            {number("x", 0), number("y", 0), drawn.width / downscale, drawn.height / downscale},
            {source.width / PIXELS_PER_POINT, source.height / PIXELS_PER_POINT},
            {left / PIXELS_PER_POINT, bottom / PIXELS_PER_POINT, drawn.width / PIXELS_PER_POINT,
             drawn.height / PIXELS_PER_POINT}};
}

SpriteFrame wholePictureFrame(const std::shared_ptr<Texture>& texture) {
    const auto width = static_cast<float>(texture->width());
    const auto height = static_cast<float>(texture->height());
    const Size size{width / PIXELS_PER_POINT, height / PIXELS_PER_POINT};
    return {texture, {0, 0, width, height}, size, {0, 0, size.width, size.height}};
}

}  // namespace

void Pictures::addSheet(const std::string& plist) {
    auto sheet = sheets_.find(plist);
    // A sheet that failed to load stays as an empty entry, so adding it again while it is in use
    // doesn't read the file again.
    if (sheet == sheets_.end()) sheet = sheets_.emplace(plist, loadSheet(plist)).first;
    sheetUses_.push_back(sheet);
}

void Pictures::removeSheet(const std::string& plist) {
    const auto isOfSheet = [&](const Sheets::const_iterator& use) { return use->first == plist; };
    const auto newest = std::find_if(sheetUses_.rbegin(), sheetUses_.rend(), isOfSheet);
    if (newest == sheetUses_.rend()) return;
    // A reverse iterator's base() lies one element further on, so one step first makes it point to
    // the use that was found.
    sheetUses_.erase(std::next(newest).base());
    // Waits for the last use, as the others hold iterators into this entry. Adding or erasing
    // other sheets leaves those iterators valid.
    if (std::ranges::none_of(sheetUses_, isOfSheet)) sheets_.erase(plist);
}

bool Pictures::hasFrame(const std::string& name) const {
    return frame(name) != nullptr;
}

std::shared_ptr<const SpriteFrame> Pictures::frame(const std::string& name) const {
    const auto newest = std::find_if(sheetUses_.rbegin(), sheetUses_.rend(),
                                     [&](const auto& sheet) { return sheet->second.contains(name); });
    return newest == sheetUses_.rend() ? nullptr : (*newest)->second.at(name);
}

std::shared_ptr<const SpriteFrame> Pictures::find(const std::string& nameOrPath) {
    auto found = findOptional(nameOrPath);
    const bool isFrame = nameOrPath.find('/') == std::string::npos;
    // Whether the cause has been logged: a missing sheet, or an existing file that is no texture.
    const bool isReported = isFrame ? hasMissingSheet_ : files_.exists(nameOrPath);
    if (!found && !nameOrPath.empty() && !isReported) Log::errorOnce("picture not found: " + nameOrPath);
    return found;
}

std::shared_ptr<const SpriteFrame> Pictures::findOptional(const std::string& nameOrPath) {
    if (nameOrPath.empty()) return nullptr;
    auto found = frame(nameOrPath);
    if (!found) {
        const auto texture = textures_.find(nameOrPath);
        if (!texture) return nullptr;
        found = std::make_shared<const SpriteFrame>(wholePictureFrame(texture));
    }
    found->texture->request();
    return found;
}

void Pictures::prefetch(const std::string& nameOrPath) {
    // The frame is dropped, but the cache keeps the texture, and evictUnused() spares it while it
    // is requested.
    findOptional(nameOrPath);
}

std::map<std::string, std::shared_ptr<const SpriteFrame>> Pictures::loadSheet(const std::string& path) {
    const Json file = loadJson(path, "sprite sheet");
    if (!file.contains("frames")) {
        hasMissingSheet_ = true;
        // Logs sheets without frames. A file that cannot be read is null, and has been logged already.
        if (!file.is_null()) Log::errorOnce(path + ": \"frames\" is missing");
        return {};
    }
    const auto mainPage = jsonValue<std::string>(file, "page", "");
    Frames frames;
    for (const auto& [name, entry] : file["frames"].items()) {
        // An entry's own page wins over the sheet's. Frames without a texture are left out, so
        // lookups go on to older sheets.
        const auto texture = findAtlasPage(path, jsonValue(entry, "page", mainPage));
        if (texture) frames[name] = std::make_shared<const SpriteFrame>(toSpriteFrame(entry, texture));
    }
    return frames;
}

Json Pictures::loadJson(const std::string& path, const char* kind) const {
    const auto text = files_.read(path);
    if (text) return parseJson(*text, path);
    Log::errorOnce(std::string(kind) + " not found: " + path);
    return nullptr;
}

std::shared_ptr<Texture> Pictures::findAtlasPage(const std::string& owner, const std::string& name) {
    const std::size_t folder = owner.rfind('/');
    // A page lies beside its owner: "Slots/farm.plist" and "farm.png" give "Slots/farm.png".
    const std::string path = folder == std::string::npos ? name : owner.substr(0, folder + 1) + name;
    auto texture = name.empty() ? nullptr : textures_.find(path);
    if (texture) return texture;
    hasMissingSheet_ = true;
    if (!files_.exists(path)) Log::errorOnce(owner + ": atlas page not found: " + path);
    return nullptr;
}

}  // namespace engine
