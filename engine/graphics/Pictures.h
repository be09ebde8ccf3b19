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

// Pictures by name: frames of the loaded sheets first, then files.
class Pictures {
  public:
    Pictures(const Files& files, TextureCache& textures) : files_(files), textures_(textures) {}

    // Frame names are global; the sheet added last wins, removing it uncovers the earlier one. Adds are
    // counted.
    void addSheet(const std::string& plist);
    void removeSheet(const std::string& plist);
    bool hasSheet(const std::string& plist) const;

    bool hasFrame(const std::string& name) const;
    // A frame of a loaded sheet, or nothing.
    std::shared_ptr<const SpriteFrame> frame(const std::string& name) const;
    // A frame, else a picture file, which is loaded from now on. Returns nothing if it is unknown, which is
    // logged once.
    std::shared_ptr<const SpriteFrame> find(const std::string& nameOrPath);
    // The same without a log line, for what is optional.
    std::shared_ptr<const SpriteFrame> findOptional(const std::string& nameOrPath);
    // Loads one that will be drawn within seconds, though no node has it yet.
    void prefetch(const std::string& nameOrPath);
    // Sheets that are not global: the pictures of one skeleton.
    std::map<std::string, std::shared_ptr<const SpriteFrame>> loadSheet(const std::string& path);
    // What a file says about pictures: a sheet, a skeleton, a font. Returns null if it is missing or broken,
    // which is logged with its kind.
    Json loadJson(const std::string& path, const char* kind) const;
    // The picture that a sheet or font names, relative to its own folder. Missing: nothing, and a log line.
    std::shared_ptr<Texture> findAtlasPage(const std::string& owner, const std::string& name);

  private:
    using Frames = std::map<std::string, std::shared_ptr<const SpriteFrame>>;
    using Sheets = std::map<std::string, Frames>;

    const Files& files_;
    TextureCache& textures_;
    Sheets sheets_;
    std::vector<Sheets::const_iterator> sheetUses_;  // one for each add, the newest last
    bool hasMissingSheet_ = false;  // has been reported: frames that are missing for this reason are not
};

}  // namespace engine
