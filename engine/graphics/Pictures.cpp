#include "engine/graphics/Pictures.h"

#include <algorithm>
#include <array>
#include <functional>
#include <set>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Workers.h"
#include "engine/files/Files.h"
#include "engine/graphics/PictureFile.h"

namespace engine {
namespace {

// Up to here, pictures that are not on the screen may stay on the card, and zipped beside it.
constexpr std::size_t MANY_BYTES = 56 << 20;
constexpr std::size_t MANY_ZIPPED = 28 << 20;
// Pixels that are read at a time: they take four times as much until they are packed.
constexpr std::size_t UNDER_WAY = 16 << 20;
constexpr std::size_t READERS = 3;
// What gives back less than this stays.
constexpr std::size_t SMALL_BYTES = 64 << 10;
// Seconds for which a node may hide its picture and be sure to keep it: what blinks is not read each time.
constexpr double SHORT_REST = 3;

using FrameRef = std::shared_ptr<const Frame>;
using Frames = std::map<std::string, FrameRef>;
using Sheets = std::map<std::string, Frames>;

// What is known of a picture before its pixels are there.
struct Head {
    std::string path;
    std::string file;
    PixelSize size;
};

// The tables that belong to them are read when the page is built. By then the system has them in its memory.
bool isTable(const std::string& path) {
    constexpr std::array ENDINGS{".plist", ".atlas", ".json", ".fnt"};
    return std::ranges::any_of(ENDINGS, [&](const char* ending) { return path.ends_with(ending); });
}

std::vector<Head> readHeads(const Files& files, const std::string& beginning) {
    std::vector<Head> heads;
    for (const std::string& path : files.list(beginning.substr(0, beginning.rfind('/')))) {
        if (!path.starts_with(beginning)) continue;
        if (isTable(path)) files.read(path);
        if (!path.ends_with(".png")) continue;
        const std::string file = files.resolve(path);
        if (const auto size = readPictureSize(file)) heads.push_back({path, file, *size});
    }
    return heads;
}

Frame frameOf(const Json& entry, const std::shared_ptr<Texture>& page) {
    const auto number = [&](const char* key, float fallback) { return jsonValue(entry, key, fallback); };
    const Size drawn{number("w", 0), number("h", 0)};
    const float coarse = number("coarse", 1);  // soft things lie there in fewer pixels
    const Size source{number("sourceW", drawn.width), number("sourceH", drawn.height)};
    const float left = number("offsetX", 0);
    const float bottom = source.height - number("offsetY", 0) - drawn.height;
    return {page,
            {number("x", 0), number("y", 0), drawn.width / coarse, drawn.height / coarse},
            {source.width / PICTURE_DENSITY, source.height / PICTURE_DENSITY},
            {left / PICTURE_DENSITY, bottom / PICTURE_DENSITY, drawn.width / PICTURE_DENSITY,
             drawn.height / PICTURE_DENSITY}};
}

Frame wholePicture(const std::shared_ptr<Texture>& texture) {
    const auto width = static_cast<float>(texture->width());
    const auto height = static_cast<float>(texture->height());
    const Size size{width / PICTURE_DENSITY, height / PICTURE_DENSITY};
    return {texture, {0, 0, width, height}, size, {0, 0, size.width, size.height}};
}

// By the frame itself, which is drawn after the tick. A page that is to come has asked in the tick: it can
// wait.
bool isLacked(const Texture* texture) {
    return texture->need() == Need::Now && texture->rest() == 0;
}

}  // namespace

struct Pictures::Store {
    explicit Store(const Files& f) : files(f) {}

    const Files& files;
    Sheets sheets;
    std::vector<Sheets::const_iterator> uses;  // one for each add, the newest last
    std::map<std::string, std::shared_ptr<Texture>> textures;
    std::map<std::string, FrameRef> wholes;
    struct Expectation {
        Need need;
        std::future<std::vector<Head>> heads;
    };
    std::vector<Expectation> expectations;
    std::map<std::string, std::future<Json>> tables;  // expected; without an answer once handed over
    double tablesRest = 0;                            // seconds since the last was expected
    bool lacksSheet = false;  // has been reported: what its frames leave out is no news
    Workers readers{READERS};
    Workers lateReaders{READERS};  // for what a frame lacks: the others may be busy with large ones
    // They look through whole folders: no picture waits behind that, nor what is coming behind what may come.
    Workers scouts{1};
    Workers strollers{1};
    Workers parsers{1};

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

    // Pictures of which no node, skeleton or font holds anything, and that are not expected.
    std::set<Texture*> unseen() const {
        std::map<const Texture*, long> own;  // references from here
        std::set<const Texture*> seen;
        const auto look = [&](const FrameRef& frame) {
            ++own[frame->texture.get()];
            if (frame.use_count() > 1) seen.insert(frame->texture.get());
        };
        for (const auto& [path, frames] : sheets) {
            for (const auto& [name, frame] : frames) look(frame);
        }
        for (const auto& [name, frame] : wholes) look(frame);

        std::set<Texture*> result;
        for (const auto& [path, texture] : textures) {
            const bool isHeld = seen.contains(texture.get()) || texture.use_count() > 1 + own[texture.get()];
            if (!isHeld && !texture->expected()) result.insert(texture.get());
        }
        return result;
    }

    // Loaded pictures that can be done without, first what is large and has not been seen for long: one that
    // leaves keeps the place of twenty.
    std::vector<Texture*> spare() const {
        const auto unheld = unseen();
        std::vector<Texture*> result;
        for (const auto& [path, texture] : textures) {
            const double least = unheld.contains(texture.get()) ? 0 : SHORT_REST;
            const bool isWorthIt = texture->loaded() && texture->bytes() > SMALL_BYTES;
            if (isWorthIt && texture->rest() > least) result.push_back(texture.get());
        }
        const auto weight = [](const Texture* texture) {
            return static_cast<double>(texture->bytes()) * texture->rest();
        };
        std::ranges::stable_sort(result, std::greater{}, weight);
        return result;
    }

    std::size_t bytes() const {
        std::size_t sum = 0;
        for (const auto& [path, texture] : textures) {
            if (texture->loaded() || texture->isUnderWay()) sum += texture->bytes();
        }
        return sum;
    }

    // Whether so many bytes more may come. What only may be shown takes nobody's place, and only what is on
    // the screen may be too much.
    bool makeRoom(std::size_t more, Need need) const {
        std::size_t all = bytes() + more;
        if (all <= MANY_BYTES) return true;
        if (need == Need::Soon) return false;
        std::vector<Texture*> leaving;
        for (Texture* texture : spare()) {
            all -= texture->bytes();
            leaving.push_back(texture);
            if (all <= MANY_BYTES) break;
        }
        if (all > MANY_BYTES && need != Need::Now) return false;
        for (Texture* texture : leaving) texture->unload();
        return true;
    }

    void hearExpectations(double dt) {
        for (Expectation& each : expectations) {
            if (!hasAnswer(each.heads)) continue;
            for (const auto& [path, file, size] : each.heads.get()) {
                auto& texture = textures[path];
                if (!texture) texture = std::make_shared<Texture>(file, size.width, size.height);
                texture->want(each.need);
            }
        }
        std::erase_if(expectations, [](const Expectation& each) { return !each.heads.valid(); });
        constexpr double A_WHILE = 10;
        tablesRest += dt;
        if (tablesRest > A_WHILE) std::erase_if(tables, [](const auto& each) { return each.second.valid(); });
    }

    // The most urgent first.
    std::vector<Texture*> wanted() const {
        std::vector<Texture*> result;
        for (const auto& [path, texture] : textures) {
            if (texture->need() != Need::None) result.push_back(texture.get());
        }
        // Of equal ones the smallest first: most that appears without a page of its own is small.
        std::ranges::stable_sort(result, {}, &Texture::bytes);
        std::ranges::stable_sort(result, std::greater{}, &Texture::need);
        std::stable_partition(result.begin(), result.end(), isLacked);
        return result;
    }

    // What is larger than that goes alone.
    static void send(const std::vector<Texture*>& wanted, const std::shared_ptr<Device>& device,
                     std::size_t most) {
        std::size_t sent = 0;
        for (Texture* texture : wanted) {
            if (!texture->isRead()) continue;
            if (sent > 0 && sent + texture->bytes() > most) return;
            sent += texture->send(device);
        }
    }

    // First what has not been seen for long, and gives back much room for little that has to be read again.
    void dropZipped() {
        std::size_t all = 0;
        for (const auto& [path, texture] : textures) all += texture->zippedBytes();
        if (all <= MANY_ZIPPED) return;
        std::vector<Texture*> leaving;
        for (const auto& [path, texture] : textures) {
            if (texture->zippedBytes() > 0) leaving.push_back(texture.get());
        }
        const auto weight = [](const Texture* texture) {
            const auto share =
                static_cast<double>(texture->zippedBytes()) / texture->width() / texture->height();
            return texture->rest() * share;
        };
        std::ranges::sort(leaving, std::greater{}, weight);
        for (Texture* texture : leaving) {
            all -= texture->zippedBytes();
            texture->dropZipped();
            if (all <= MANY_ZIPPED) break;
        }
        std::erase_if(textures, [](const auto& entry) {
            const Texture& texture = *entry.second;
            const bool isKnown = texture.loaded() || texture.zippedBytes() > 0;
            return entry.second.use_count() == 1 && !isKnown && texture.need() == Need::None;
        });
    }

    void startReading(const std::vector<Texture*>& wanted, const Device& device) {
        std::size_t underWay = 0;
        bool isFull = false;  // what comes after in the list is larger, or can wait longer
        for (Texture* texture : wanted) {
            if (texture->need() == Need::None) continue;
            const bool isLate = isLacked(texture);
            if (texture->isUnderWay() && !(isLate && texture->waitsFor(readers))) {
                underWay += texture->readingBytes();
                continue;
            }
            const std::size_t more = texture->readingBytes();
            // A page that is awaited may take twice the room, or its scenery would be read last and alone.
            const bool isDue = texture->need() == Need::Now;
            const std::size_t most = isDue ? 2 * UNDER_WAY : UNDER_WAY;
            const bool isTooMuch = more > 0 && underWay > 0 && underWay + more > most;
            if (isTooMuch && !isLate) continue;
            const std::size_t added = texture->isUnderWay() ? 0 : texture->bytes();
            const bool hasRoom = (isDue || !isFull) && makeRoom(added, texture->need());
            isFull = !hasRoom;
            if (!hasRoom && more == 0) continue;  // it waits zipped already
            underWay += more;
            texture->startReading(isLate ? lateReaders : readers, device, hasRoom);
        }
    }
};

Pictures::Pictures(const Files& files) : store_(std::make_unique<Store>(files)) {}

Pictures::~Pictures() = default;

void Pictures::addSheet(const std::string& plist) {
    auto sheet = store_->sheets.find(plist);
    if (sheet == store_->sheets.end()) sheet = store_->sheets.emplace(plist, readSheet(plist)).first;
    store_->uses.push_back(sheet);
}

void Pictures::removeSheet(const std::string& plist) {
    auto& uses = store_->uses;
    const auto isOfSheet = [&](const Sheets::const_iterator& use) { return use->first == plist; };
    const auto newest = std::find_if(uses.rbegin(), uses.rend(), isOfSheet);
    if (newest == uses.rend()) return;
    uses.erase(std::next(newest).base());
    if (std::ranges::none_of(uses, isOfSheet)) store_->sheets.erase(plist);
}

bool Pictures::hasSheet(const std::string& plist) const {
    return store_->sheets.contains(plist);
}

bool Pictures::hasFrame(const std::string& name) const {
    return frame(name) != nullptr;
}

std::shared_ptr<const Frame> Pictures::frame(const std::string& name) const {
    const auto& uses = store_->uses;
    const auto newest = std::find_if(uses.rbegin(), uses.rend(),
                                     [&](const auto& sheet) { return sheet->second.contains(name); });
    return newest == uses.rend() ? nullptr : (*newest)->second.at(name);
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
    const auto expected = [](FrameRef found) {  // whoever asks is about to show it
        found->texture->want(Need::Soon);
        return found;
    };
    if (auto found = frame(nameOrPath)) return expected(std::move(found));
    auto& whole = store_->wholes[nameOrPath];
    if (!whole) {
        const auto texture = store_->texture(nameOrPath);
        if (!texture) {
            store_->wholes.erase(nameOrPath);
            return nullptr;
        }
        whole = std::make_shared<const Frame>(wholePicture(texture));
    }
    return expected(whole);
}

std::map<std::string, std::shared_ptr<const Frame>> Pictures::readSheet(const std::string& path) {
    const Json file = table(path, "Sheet");
    if (!file.contains("frames")) {
        store_->lacksSheet = true;
        if (!file.is_null()) Log::errorOnce("Sheet without frames: " + path);  // else the log says so already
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

Json Pictures::table(const std::string& path, const char* kind) {
    if (auto& expected = store_->tables[path]; hasAnswer(expected)) return expected.get();
    const auto text = store_->files.read(path);
    if (text) return parseJson(*text, path);
    Log::errorOnce(std::string(kind) + " missing: " + path);
    return nullptr;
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
    std::erase_if(store_->tables, [](const auto& each) { return !each.second.valid(); });
    std::erase_if(store_->wholes, [](const auto& entry) { return entry.second.use_count() == 1; });
}

void Pictures::tick(double dt) {
    store_->hearExpectations(dt);
    for (const auto& [path, texture] : store_->textures) texture->tick(dt);
    store_->dropZipped();
}

void Pictures::expect(const std::string& beginning, Need need) {
    const auto read = [&files = store_->files, beginning] { return readHeads(files, beginning); };
    Workers& lookout = need == Need::Soon ? store_->strollers : store_->scouts;
    store_->expectations.push_back({need, lookout.ask(read)});
}

void Pictures::expectTable(const std::string& path) {
    // What has been handed over is kept by others until the next scene.
    if (store_->tables.contains(path) || !store_->files.exists(path)) return;
    const auto read = [&files = store_->files, path] {
        return parseJson(files.read(path).value_or(""), path);
    };
    store_->tables[path] = store_->parsers.ask(read);
    store_->tablesRest = 0;
}

void Pictures::expectOne(const std::string& nameOrPath) {
    if (const auto frame = findOptional(nameOrPath)) frame->texture->want(Need::Coming);
}

void Pictures::bring(const std::shared_ptr<Device>& device, std::size_t most) {
    const auto wanted = store_->wanted();
    store_->send(wanted, device, most);
    store_->startReading(wanted, *device);
}

std::string Pictures::awaited() const {
    std::string names;
    for (const auto& [path, texture] : store_->textures) {
        if (isLacked(texture.get())) names += " " + path;
    }
    return names;
}

void Pictures::bringNow(const std::shared_ptr<Device>& device) {
    while (true) {
        auto wanted = store_->wanted();
        std::erase_if(wanted, [](const Texture* texture) { return texture->need() != Need::Now; });
        if (wanted.empty()) return;
        store_->startReading(wanted, *device);
        const auto next = std::ranges::find_if(wanted, &Texture::isUnderWay);
        (*next)->waitUntilRead();
        (*next)->send(device);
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
