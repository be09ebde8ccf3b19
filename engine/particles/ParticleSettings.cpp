/*
 * Builds particle settings either from a JSON file or, for snow, from values set in code. load()
 * passes readSettings() to the engine's data cache as the reader for a path and returns a copy of
 * the object it gets back. Reading starts from the defaults of the struct, and a key that is
 * missing leaves its default in place, so a file needs to name only what differs.
 */
#include "engine/particles/ParticleSettings.h"

#include <algorithm>
#include <memory>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

// A plain number sets the value and clears the variance, so 90 gives {90, 0}, while [90, 10] gives
// {90, 10}. Other shapes, such as an array of three, leave the default.
void read(const Json& file, const char* key, RandomRange& spread) {
    const auto found = file.find(key);
    if (found == file.end()) return;
    if (found->is_number()) spread = {found->get<double>(), 0};
    if (found->is_array() && found->size() == 2 && (*found)[0].is_number() && (*found)[1].is_number()) {
        spread = {(*found)[0].get<double>(), (*found)[1].get<double>()};
    }
}

void read(const Json& file, const char* key, Color& color) {
    const auto parts = jsonValue<std::vector<double>>(file, key, {});
    if (parts.size() != 4) return;
    const auto channel = [&](std::size_t i) {
        // Clamps before the cast, as converting a double outside the range of the byte is
        // undefined. 300 becomes 255, and 127.9 is cut to 127.
        return static_cast<std::uint8_t>(std::clamp(parts[i], 0.0, 255.0));
    };
    color = {channel(0), channel(1), channel(2), channel(3)};
}

// Returns the path of the picture beside the settings file, if there is one, or the name of a frame or file.
std::string pictureOf(const std::string& path, const std::string& picture) {
    // Without a slash rfind() returns npos, and npos + 1 wraps to 0, so the folder is empty. With
    // "fx/a.json" and "b.png" the result is "fx/b.png".
    const std::string beside = path.substr(0, path.rfind('/') + 1) + picture;
    return !picture.empty() && Engine::get().files().exists(beside) ? beside : picture;
}

ParticleSettings readSettings(const std::string& path) {
    ParticleSettings settings;
    const auto text = Engine::get().files().read(path);
    if (!text) {
        Log::errorOnce("particle settings not found: " + path);
        return settings;
    }
    const Json file = parseJson(*text, path);
    if (!file.is_object()) return settings;
    settings.picture = pictureOf(path, jsonValue<std::string>(file, "picture", ""));
    settings.duration = jsonValue(file, "duration", settings.duration);
    settings.rate = jsonValue(file, "rate", settings.rate);
    settings.total = std::max(0, jsonValue(file, "total", settings.total));
    settings.gravityX = jsonValue(file, "gravityX", settings.gravityX);
    settings.gravityY = jsonValue(file, "gravityY", settings.gravityY);
    settings.follow = jsonValue(file, "follow", settings.follow);
    if (jsonValue<std::string>(file, "blend", "normal") == "add") settings.blend = Blend::Add;
    read(file, "life", settings.life);
    read(file, "positionX", settings.positionX);
    read(file, "positionY", settings.positionY);
    read(file, "angle", settings.angle);
    read(file, "speed", settings.speed);
    read(file, "radial", settings.radial);
    read(file, "tangential", settings.tangential);
    read(file, "startSize", settings.startSize);
    read(file, "endSize", settings.endSize);
    read(file, "startSpin", settings.startSpin);
    read(file, "endSpin", settings.endSpin);
    read(file, "startColor", settings.startColor);
    read(file, "startColorVar", settings.startColorVar);
    read(file, "endColor", settings.endColor);
    return settings;
}

}  // namespace

ParticleSettings ParticleSettings::load(const std::string& path) {
    const auto read = [](const std::string& p) {
        return std::make_shared<ParticleSettings>(readSettings(p));
    };
    // The dereferenced object is copied into the return value, so callers can change their
    // settings without changing the shared ones.
    return *Engine::get().dataCache().get<ParticleSettings>(path, read);
}

ParticleSettings ParticleSettings::snow(const std::string& picture, Size screen) {
    ParticleSettings settings;
    settings.picture = picture;
    settings.rate = 15;
    // At 15 particles a second and a mean life of 45 seconds about 675 live at once, just below
    // this limit. Raising the rate or life means raising it, too.
    settings.total = 700;
    settings.life = {45, 15};
    settings.positionX = {screen.width / 2, screen.width / 2};
    settings.positionY = {screen.height + 10, 0};
    settings.angle = {-90, 5};
    settings.speed = {5, 1};
    settings.gravityY = -10;
    settings.startSize = {10, 5};
    // The default end color has alpha 0, which would fade the flakes out on their way down.
    settings.endColor = WHITE;
    return settings;
}

}  // namespace engine
