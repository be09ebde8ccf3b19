#pragma once

#include <string>
#include <vector>

#include "Common/Registry.h"

namespace slots {

// The pack of a world or machine.
struct SlotsThemeResourceInfo {
    std::string name;  // of the world or machine
    std::string packageUrl;
    std::string versionCode;
    double tag = 0;
};

// The two pages of a download, shown as modal widgets: "SlotsThemeDownloadWorldWidget" asks whether to
// download the world, "SlotsThemeDownloadWidget" shows the progress.
class SlotsThemeDownloadPage : public Node {
  public:
    virtual void updateProgress(int /*percent*/) {}
};
struct ThemeDownloadPages : Registry<ThemeDownloadPages, Ref<SlotsThemeDownloadPage>()> {};

// Takes the player into a world: at once if it is installed, otherwise after a question and a download.
//     themePacks().downloadWorld("ChinaWorld");
// Only one world can be pending; a new request replaces the last one.
class SlotsThemeResourceManager {
  public:
    enum class DownloadState { Normal = 1, NotDownloaded = 2, Downloading = 3 };

    // Reads the list of packs. Does nothing after the first success.
    void readWorldResourceConfig();
    const SlotsThemeResourceInfo* getWorldResourceInfo(const std::string& worldName) const;
    DownloadState checkWorldDownloadState(const SlotsThemeResourceInfo& info) const;

    void downloadWorld(const std::string& worldName);

    // ---- called by the question's buttons ----
    void onDownload();
    void onCancel() { finishDownload(); }

    // ---- called by the hall for each pack ----
    void onSuccess(const std::string& name);
    void onError(const std::string& name, const std::string& errorMsg);
    void onProgress(const std::string& name, int percent);

  private:
    void enterWorld();
    void startDownload(const SlotsThemeResourceInfo& info);
    void finishDownload();

    bool isRead_ = false;
    std::vector<SlotsThemeResourceInfo> resourceWorldList_;
    std::string nextWorldName_;  // "": the player stays in this world
    Weak<SlotsThemeDownloadPage> downloadView_;
};

// Returns the pack manager of an edition with themed worlds.
SlotsThemeResourceManager& themePacks();

}  // namespace slots
