#pragma once

#include <string>
#include <vector>

#include "Common/Registry.h"

namespace slots {

// The pack of a world.
struct SlotsThemeResourceInfo {
    std::string name;  // of the world, or of a machine on its street
    std::string packageUrl;
    std::string versionCode;
    double tag = 0;
};

// The two pages of a download, shown as modal widgets: "SlotsThemeDownloadWorldWidget" asks whether the world
// is wanted, "SlotsThemeDownloadWidget" tells how far it is.
class SlotsThemeDownloadPage : public Node {
  public:
    virtual void updateProgress(int /*percent*/) {}
};
struct ThemeDownloadPages : Registry<ThemeDownloadPages, Ref<SlotsThemeDownloadPage>()> {};

// Takes the player into a world: at once when its pack is there, else through a question and a download.
//     themePacks().downloadWorld("ChinaWorld");
// One world is on the way at a time; a new wish replaces the last one.
class SlotsThemeResourceManager {
  public:
    enum class DownloadState { Normal = 1, NotDownloaded = 2, Downloading = 3 };

    // Reads the list of packs, until it has succeeded once.
    void readWorldResourceConfig();
    const SlotsThemeResourceInfo* getWorldResourceInfo(const std::string& worldName) const;
    DownloadState checkWorldDownloadState(const SlotsThemeResourceInfo& info) const;

    void downloadWorld(const std::string& worldName);

    // ---- answers of the question ----
    void onDownload();
    void onCancel() { finishDownload(); }

    // ---- what the hall hears of any pack ----
    void onSuccess(const std::string& name);
    void onError(const std::string& name, const std::string& errorMsg);
    void onProgress(const std::string& name, int percent);

  private:
    void enterWorld();
    void startDownload(const SlotsThemeResourceInfo& info);
    void finishDownload();

    bool isRead_ = false;
    std::vector<SlotsThemeResourceInfo> resourceWorldList_;
    std::string nextWorldName_;  // "" = the player stays where he is
    Weak<SlotsThemeDownloadPage> downloadView_;
};

// Only in an edition with themed worlds.
SlotsThemeResourceManager& themePacks();

}  // namespace slots
