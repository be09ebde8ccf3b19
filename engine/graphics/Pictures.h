#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/JsonFwd.h"
#include "engine/graphics/Texture.h"

namespace engine {

class Files;
class TextureCache;

// Finds pictures by name: first the sprite frames of the loaded sheets, then files.
class Pictures {
  public:
    Pictures(const Files& files, TextureCache& textures) : files_(files), textures_(textures) {}

    // Adds the sprite frames of a sheet. Their names are global: the sheet added last wins, and removing it
    // makes the earlier one visible again. A sheet must be removed as often as it was added.
    void addSheet(const std::string& plist);
    void removeSheet(const std::string& plist);

    bool hasFrame(const std::string& name) const;
    // Returns a sprite frame of a loaded sheet, or null.
    std::shared_ptr<const SpriteFrame> frame(const std::string& name) const;
    // Returns a sprite frame or else a picture file, and requests its texture. Returns null if there is none,
    // and logs the cause once.
    std::shared_ptr<const SpriteFrame> find(const std::string& nameOrPath);
    // Finds a picture like find(), but logs nothing if it is missing.
    std::shared_ptr<const SpriteFrame> findOptional(const std::string& nameOrPath);
    // Loads a picture that will be drawn within seconds, though no node shows it yet.
    void prefetch(const std::string& nameOrPath);
    // Loads a sheet without making its names global, as for a skeleton.
    std::map<std::string, std::shared_ptr<const SpriteFrame>> loadSheet(const std::string& path);
    // Reads a JSON file that describes pictures, like a sheet, a skeleton or a font. Returns null and logs a
    // line if it is missing or broken. kind: what the log calls a missing file.
    Json loadJson(const std::string& path, const char* kind) const;
    // Returns the atlas page that a sheet or font names, relative to its folder. Returns null and logs a line
    // if it is missing.
    std::shared_ptr<Texture> findAtlasPage(const std::string& owner, const std::string& name);

  private:
    using Frames = std::map<std::string, std::shared_ptr<const SpriteFrame>>;
    using Sheets = std::map<std::string, Frames>;

    const Files& files_;
    TextureCache& textures_;
    Sheets sheets_;
    std::vector<Sheets::const_iterator> sheetUses_;  // one for each addSheet(), the newest last
    // Whether a sheet or atlas page was missing. That was logged, so missing sprite frames no longer are.
    bool hasMissingSheet_ = false;
};

}  // namespace engine
