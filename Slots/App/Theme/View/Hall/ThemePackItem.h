#pragma once

#include <string>

#include "Common/Prelude.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"

namespace slots {

// An element on the street of a themed world that may have to be downloaded: the entrance of a machine, or
// the gate to another world. It shows the download progress.
class ThemePackItem : public Node {
  public:
    explicit ThemePackItem(std::string packName) : packName_(std::move(packName)) {}
    void init() override;

    const std::string& getName() const { return packName_; }
    virtual void refreshState() {}

  protected:
    using DownloadState = SlotsThemeResourceManager::DownloadState;
    DownloadState packState(const std::string& version) const;

    void ShowLoading(int percent);
    void HideLoading();

    // Adds a sprite frame. "" adds nothing.
    Ref<Sprite> addPicture(const std::string& image, Point at, int z);
    // Adds the text for a machine or world that isn't built yet.
    void addComingSoon(float y, float fontSize, float width);

    enum Layer {
        PLATE,
        LANTERNS,
        SPARKS,
        PICTURE,
        TITLE,
        BUTTON,
        ENTRANCE_BACKGROUND,
        LOCK,
        LOCK_TEXT,
        PROGRESS,
        JACKPOTS
    };

  private:
    const std::string packName_;
    Ref<Node> panelDownload_;
    Ref<Label> percent_;
};

}  // namespace slots
