#include "engine/graphics/Pictures.h"

#include <algorithm>
#include <functional>
#include <set>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/graphics/PictureFile.h"

namespace engine {
namespace {

// A phone has to hold them all: up to here, pictures that are not on the screen may stay.
constexpr std::size_t MANY_BYTES = 136 << 20;
// Ticks for which a node may hide its picture and be sure to keep it: what blinks is not read each time.
constexpr long SHORT_REST = 30;

using FrameRef = std::shared_ptr<const Frame>;

struct Sheet {
    std::string path;
    int uses = 0;
    std::map<std::string, FrameRef> frames;
};

Frame frameOf(const Json& entry, const std::shared_ptr<Texture>& page) {
    const auto number = [&](const char* key, float fallback) { return jsonValue(entry, key, fallback); };
    const Rect pixels{number("x", 0), number("y", 0), number("w", 0), number("h", 0)};
    const Size source{number("sourceW", pixels.width), number("sourceH", pixels.height)};
    const float left = number("offsetX", 0);
    const float bottom = source.height - number("offsetY", 0) - pixels.height;
    return {page,
            pixels,
            {source.width / PICTURE_DENSITY, source.height / PICTURE_DENSITY},
            {left / PICTURE_DENSITY, bottom / PICTURE_DENSITY, pixels.width / PICTURE_DENSITY,
             pixels.height / PICTURE_DENSITY}};
}

Frame wholePicture(const std::shared_ptr<Texture>& texture) {
    const auto width = static_cast<float>(texture->width());
    const auto height = static_cast<float>(texture->height());
    const Size size{width / PICTURE_DENSITY, height / PICTURE_DENSITY};
    return {texture, {0, 0, width, height}, size, {0, 0, size.width, size.height}};
}

}  // namespace

struct Pictures::Store {
    explicit Store(const Files& f) : files(f) {}

    const Files& files;
    std::vector<Sheet> sheets;  // the newest last
    std::map<std::string, std::shared_ptr<Texture>> textures;
    std::map<std::string, FrameRef> wholes;
    bool lacksSheet = false;  // has been reported: what its frames leave out is no news

    std::vector<Sheet>::iterator sheet(const std::string& path) {
        return std::find_if(sheets.begin(), sheets.end(), [&](const Sheet& s) { return s.path == path; });
    }

    std::shared_ptr<Texture> texture(const std::string& path) {
        const auto known = textures.find(path);
        if (known != textures.end()) return known->second;
        const std::string file = files.resolve(path);
        if (file.empty()) return nullptr;
        const auto size = readPictureSize(file);
        if (!size) {
            Log::errorOnce("Picture cannot be read: " + path);
            return nullptr;
        }
        return textures[path] = std::make_shared<Texture>(file, size->width, size->height);
    }

    // Loaded pictures of which no node, skeleton or font holds anything.
    std::set<Texture*> unseen() const {
        std::map<const Texture*, long> own;  // references from here
        std::set<const Texture*> seen;
        const auto look = [&](const FrameRef& frame) {
            ++own[frame->texture.get()];
            if (frame.use_count() > 1) seen.insert(frame->texture.get());
        };
        for (const Sheet& each : sheets) {
            for (const auto& [name, frame] : each.frames) look(frame);
        }
        for (const auto& [name, frame] : wholes) look(frame);

        std::set<Texture*> result;
        for (const auto& [path, texture] : textures) {
            const bool isHeld = seen.contains(texture.get()) || texture.use_count() > 1 + own[texture.get()];
            if (texture->loaded() && !isHeld) result.insert(texture.get());
        }
        return result;
    }

    // Loaded pictures that can be done without, the one that has rested longest first.
    std::vector<Texture*> spare() const {
        const auto unheld = unseen();
        std::vector<Texture*> result;
        for (const auto& [path, texture] : textures) {
            const long least = unheld.contains(texture.get()) ? 0 : SHORT_REST;
            if (texture->loaded() && texture->rest() > least) result.push_back(texture.get());
        }
        std::ranges::stable_sort(result, std::greater{}, &Texture::rest);
        return result;
    }
};

Pictures::Pictures(const Files& files) : store_(std::make_unique<Store>(files)) {}

Pictures::~Pictures() = default;

void Pictures::addSheet(const std::string& plist) {
    auto& sheets = store_->sheets;
    const auto known = store_->sheet(plist);
    if (known != sheets.end()) {
        ++known->uses;
        std::rotate(known, known + 1, sheets.end());
        return;
    }
    sheets.push_back({plist, 1, readSheet(plist)});
}

void Pictures::removeSheet(const std::string& plist) {
    const auto known = store_->sheet(plist);
    if (known != store_->sheets.end() && --known->uses == 0) dropSheet(plist);
}

void Pictures::dropSheet(const std::string& plist) {
    const auto known = store_->sheet(plist);
    if (known == store_->sheets.end()) return;
    std::set<const Texture*> pages;
    for (const auto& [name, frame] : known->frames) pages.insert(frame->texture.get());
    store_->sheets.erase(known);
    // A page that a node still shows stays: if the sheet comes back, it is not read a second time.
    std::erase_if(store_->textures, [&](const auto& entry) {
        return entry.second.use_count() == 1 && pages.contains(entry.second.get());
    });
}

bool Pictures::hasSheet(const std::string& plist) const {
    return store_->sheet(plist) != store_->sheets.end();
}

bool Pictures::hasFrame(const std::string& name) const {
    return frame(name) != nullptr;
}

std::shared_ptr<const Frame> Pictures::frame(const std::string& name) const {
    const auto& sheets = store_->sheets;
    for (auto sheet = sheets.rbegin(); sheet != sheets.rend(); ++sheet) {
        const auto found = sheet->frames.find(name);
        if (found != sheet->frames.end()) return found->second;
    }
    return nullptr;
}

std::shared_ptr<const Frame> Pictures::find(const std::string& nameOrPath) {
    auto found = findOptional(nameOrPath);
    const bool isFrame = nameOrPath.find('/') == std::string::npos;
    const bool isReported = isFrame ? store_->lacksSheet : store_->files.exists(nameOrPath);
    if (!found && !nameOrPath.empty() && !isReported) Log::errorOnce("Picture missing: " + nameOrPath);
    return found;
}

std::shared_ptr<const Frame> Pictures::findOptional(const std::string& nameOrPath) {
    if (nameOrPath.empty()) return nullptr;
    if (auto found = frame(nameOrPath)) return found;
    auto& whole = store_->wholes[nameOrPath];
    if (!whole) {
        const auto texture = store_->texture(nameOrPath);
        if (!texture) {
            store_->wholes.erase(nameOrPath);
            return nullptr;
        }
        whole = std::make_shared<const Frame>(wholePicture(texture));
    }
    return whole;
}

std::map<std::string, std::shared_ptr<const Frame>> Pictures::readSheet(const std::string& path) {
    const auto text = store_->files.read(path);
    if (!text) {
        store_->lacksSheet = true;
        Log::errorOnce("Sheet missing: " + path);
        return {};
    }
    const Json file = parseJson(*text, path);
    if (!file.contains("frames")) {
        store_->lacksSheet = true;
        if (!file.is_null()) Log::errorOnce("Sheet without frames: " + path);  // else the parser has said so
        return {};
    }
    const auto mainPage = jsonValue<std::string>(file, "page", "");
    std::map<std::string, FrameRef> frames;
    for (const auto& [name, entry] : file["frames"].items()) {
        const auto texture = page(path, jsonValue(entry, "page", mainPage));
        if (texture) frames[name] = std::make_shared<const Frame>(frameOf(entry, texture));
    }
    return frames;
}

std::shared_ptr<Texture> Pictures::page(const std::string& owner, const std::string& name) {
    const std::size_t folder = owner.rfind('/');
    const std::string path = folder == std::string::npos ? name : owner.substr(0, folder + 1) + name;
    auto texture = name.empty() ? nullptr : store_->texture(path);
    if (texture) return texture;
    store_->lacksSheet = true;
    if (!store_->files.exists(path)) Log::errorOnce("Page of " + owner + " missing: " + path);
    return nullptr;
}

void Pictures::dropUnused() {
    for (Texture* texture : store_->unseen()) texture->unload();
    std::erase_if(store_->wholes, [](const auto& entry) { return entry.second.use_count() == 1; });
    std::erase_if(store_->textures, [](const auto& entry) { return entry.second.use_count() == 1; });
}

void Pictures::tick() {
    for (const auto& [path, texture] : store_->textures) texture->tick();
}

void Pictures::makeRoom(std::size_t bytes) {
    const auto fits = [&] { return textureBytes() + bytes <= MANY_BYTES; };
    if (bytes == 0 || fits()) return;
    for (Texture* texture : store_->spare()) {
        texture->unload();
        if (fits()) break;
    }
}

std::size_t Pictures::textureBytes() const {
    std::size_t bytes = 0;
    for (const auto& [path, texture] : store_->textures) {
        if (texture->loaded()) bytes += texture->bytes();
    }
    return bytes;
}

}  // namespace engine
