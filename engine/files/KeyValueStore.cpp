/*
 * Keeps typed values in a map that is loaded once from a JSON file and written back as a whole.
 * The constructor reads the file, the getters look only at the map, and `set` and `remove` mark it
 * as changed. `flush` hands the complete text to the background writer if something has changed,
 * which makes it cheap enough to call often.
 */
#include "engine/files/KeyValueStore.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <utility>

#include "base/SafeFile.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

using Values = std::map<std::string, KeyValueStore::Value>;

// Entries that are null, arrays or objects are left out, so the next save drops them from the
// file.
Values fromJson(const Json& json) {
    Values values;
    for (const auto& [key, value] : json.items()) {
        if (value.is_boolean()) values[key] = value.get<bool>();
        if (value.is_number_integer()) values[key] = value.get<std::int64_t>();
        if (value.is_number_float()) values[key] = value.get<double>();
        if (value.is_string()) values[key] = value.get<std::string>();
    }
    return values;
}

Json toJson(const Values& values) {
    Json json = Json::object();
    for (const auto& [key, value] : values) {
        std::visit([&json, &name = key](const auto& plain) { json[name] = plain; }, value);
    }
    return json;
}

// Whether the file doesn't exist. A file in a folder without access counts as existing.
bool isMissing(const std::string& path) {
    std::error_code failed;
    return fs::status(path, failed).type() == fs::file_type::not_found;
}

Values readStore(std::ifstream& file, const std::string& path) {
    const std::string text(std::istreambuf_iterator<char>(file), {});
    // With `false` a syntax error gives a discarded value instead of an exception. That is no
    // object, so it takes the same path as an empty file or a list.
    const Json json = Json::parse(text, nullptr, false);
    if (json.is_object()) return fromJson(json);

    const std::string kept = base::setFileAside(path);
    Log::error("cannot parse " + path + ", starting with default values; the broken file is now " + kept);
    return {};
}

// Returns a number, converted between whole and real if needed, or the fallback.
template <class T>
T numberOr(const Values& values, const std::string& key, T fallback) {
    const auto found = values.find(key);
    if (found == values.end()) return fallback;
    if (const auto* whole = std::get_if<std::int64_t>(&found->second)) return static_cast<T>(*whole);
    // Conversion to a whole number cuts off the fraction: a stored 2.9 is read as 2 by `getInt`.
    if (const auto* real = std::get_if<double>(&found->second)) return static_cast<T>(*real);
    return fallback;
}

// Unlike `numberOr`, needs the exact type: a stored whole number 1 gives the fallback in
// `getBool`.
template <class T>
T valueOr(const Values& values, const std::string& key, const T& fallback) {
    const auto found = values.find(key);
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : fallback;
}

void logFailure(const std::string& path, const std::error_code& error) {
    Log::error("cannot write " + path + ": " + error.message());
}

}  // namespace

KeyValueStore::KeyValueStore(std::string path) : path_(std::move(path)), writer_(logFailure) {
    if (path_.empty()) return;
    std::ifstream file(path_, std::ios::binary);
    if (file) {
        values_ = readStore(file, path_);
    } else if (!isMissing(path_)) {
        Log::error("cannot open " + path_ + ", changes will not be saved");
        // Without a path `flush` writes nothing, so the file that could not be read isn't replaced
        // by an almost empty one. A missing file keeps its path and is created by the first save.
        path_.clear();
    }
}

KeyValueStore::~KeyValueStore() {
    flush();
}

std::int64_t KeyValueStore::getInt(const std::string& key, std::int64_t fallback) const {
    return numberOr(values_, key, fallback);
}

double KeyValueStore::getReal(const std::string& key, double fallback) const {
    return numberOr(values_, key, fallback);
}

bool KeyValueStore::getBool(const std::string& key, bool fallback) const {
    return valueOr(values_, key, fallback);
}

std::string KeyValueStore::getText(const std::string& key, const std::string& fallback) const {
    return valueOr(values_, key, fallback);
}

bool KeyValueStore::has(const std::string& key) const {
    return values_.contains(key);
}

void KeyValueStore::remove(const std::string& key) {
    // `|=` keeps an earlier change marked when the key doesn't exist.
    changed_ |= values_.erase(key) > 0;
}

void KeyValueStore::set(const std::string& key, Value value) {
    // Passes a copy, because `value` is still compared and moved below.
    const auto [place, isNew] = values_.try_emplace(key, value);
    // Setting an equal value causes no write. The comparison includes the type, so replacing the
    // whole number 1 by the real number 1.0 counts as a change.
    if (!isNew && place->second == value) return;
    place->second = std::move(value);
    changed_ = true;
}

void KeyValueStore::waitUntilSaved() {
    flush();
    // `emplace` destroys the old writer before it creates the new one, so the wait is over when
    // this returns.
    writer_.emplace(logFailure);  // the earlier writer waits until it has written everything
}

void KeyValueStore::flush() {
    // The mark is cleared even without a path, and a change made after this call sets it again for
    // the next one.
    if (!std::exchange(changed_, false) || path_.empty()) return;
    // Replaces invalid UTF-8, which would otherwise make the whole file unwritable.
    writer_->write(path_, toJson(values_).dump(1, ' ', false, Json::error_handler_t::replace));
}

}  // namespace engine
