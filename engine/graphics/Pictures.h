#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/base/JsonFwd.h"
#include "engine/graphics/Texture.h"

namespace engine {

class Files;

// Pictures by name: frames of the loaded sheets first, then files.
class Pictures {
  public:
    explicit Pictures(const Files& files);
    ~Pictures();

    // Frame names are global; the sheet added last wins, removing it uncovers the earlier one. Adds are
    // counted.
    void addSheet(const std::string& plist);
    void removeSheet(const std::string& plist);
    bool hasSheet(const std::string& plist) const;

    bool hasFrame(const std::string& name) const;
    // A frame of a loaded sheet, or nothing.
    std::shared_ptr<const Frame> frame(const std::string& name) const;
    // A frame, else a picture file. Unknown: nothing, and one line in the log.
    std::shared_ptr<const Frame> find(const std::string& nameOrPath);
    // The same without a log line, for what is optional.
    std::shared_ptr<const Frame> findOptional(const std::string& nameOrPath);
    // Sheets that are not global: the pictures of one skeleton.
    std::map<std::string, std::shared_ptr<const Frame>> readSheet(const std::string& path);
    // What a file says about pictures: a sheet, a skeleton, a font. It has been parsed beside the game if it
    // was expected, and is handed over once. Missing or broken: null, and a line in the log that names the
    // kind.
    Json table(const std::string& path, const char* kind);
    // The picture that a sheet or font names, relative to its own folder. Missing: nothing, and a log line.
    std::shared_ptr<Texture> page(const std::string& owner, const std::string& name);

    // All picture files whose path begins like this will be shown, though no node has them yet: in a moment
    // (Need::Coming) or perhaps at some time (Need::Soon).
    void expect(const std::string& beginning, Need need);
    // One picture, called as in find(), will be shown in a moment.
    void expectOne(const std::string& nameOrPath);
    void expectTable(const std::string& path);  // long ones hold up the frame that needs them
    // A frame's share of the way that wanted pictures go from their files to the graphics card, the most
    // urgent first: sends about so many bytes, and has workers read what comes next. When there are too many
    // together, pictures go that are not on the screen: first what is large and has not been for long.
    void bring(const std::shared_ptr<Device>& device, std::size_t most);
    std::string awaited() const;  // the files that are wanted now, for the log
    // Waits until all are there that are wanted now.
    void bringNow(const std::shared_ptr<Device>& device);

    // Takes pictures off the card that no node shows. Most wait zipped, until their room is needed.
    void dropUnused();
    void tick(double dt);
    std::size_t textureBytes() const;

  private:
    struct Store;
    std::unique_ptr<Store> store_;
};

}  // namespace engine
