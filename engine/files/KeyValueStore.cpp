#include "engine/files/KeyValueStore.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <utility>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {
namespace fs = std::filesystem;
namespace {
Json readStore(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) return Json::object();
    const std::string text(std::istreambuf_iterator<char>(file), {});
    Json values = parseJson(text, path);
    if (values.is_object()) return values;

    const std::string kept = path + ".broken";
    std::error_code failed;
    fs::rename(path, kept, failed);
    Log::error("saved values are lost; the broken file is kept as " + kept);
    return Json::object();
}
}  // namespace

KeyValueStore::KeyValueStore(std::string path)
    : path_(std::move(path)), values_(path_.empty() ? Json::object() : readStore(path_)) {}

KeyValueStore::~KeyValueStore() {
    flush();
}

std::int64_t KeyValueStore::getInt(const std::string& key, std::int64_t fallback) const {
    return jsonValue(values_, key.c_str(), fallback);
}

double KeyValueStore::getReal(const std::string& key, double fallback) const {
    return jsonValue(values_, key.c_str(), fallback);
}

bool KeyValueStore::getBool(const std::string& key, bool fallback) const {
    return jsonValue(values_, key.c_str(), fallback);
}

std::string KeyValueStore::getText(const std::string& key, const std::string& fallback) const {
    return jsonValue(values_, key.c_str(), fallback);
}

bool KeyValueStore::has(const std::string& key) const {
    return values_.contains(key);
}

void KeyValueStore::remove(const std::string& key) {
    changed_ |= values_.erase(key) > 0;
}

void KeyValueStore::put(const std::string& key, Json value) {
    Json& place = values_[key];
    if (place == value && place.type() == value.type()) return;
    place = std::move(value);
    changed_ = true;
}

void KeyValueStore::flush() {
    if (!changed_ || path_.empty()) return;
    // Text that is not UTF-8 must not keep everything else from being saved.
    changed_ = !writeFileSafely(path_, values_.dump(1, ' ', false, Json::error_handler_t::replace));
}

}  // namespace engine
