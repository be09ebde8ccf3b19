/*
 * Reads the list of world packs and takes the player into a world, after a download if needed.
 * downloadWorld() stores the wanted world in nextWorldName_, and this name links the later steps:
 * onDownload() starts the pack of that name, and reports of progress, success or failure count
 * only if they carry it. Entering, cancelling and failing all go through finishDownload(), which
 * clears the name and closes the progress page. The list must have been read before, as a world
 * that needs a pack can't be entered without its entry.
 */
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"

#include <algorithm>
#include <cstdlib>

#include "Common/GlobalConfig.h"
#include "Slots/App/SlotsThemeApp.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/session/GameConfigManager.h"
#include "host/view/ModalViewManager.h"
#include "host/view/RXPromptView.h"

namespace slots {
namespace {

constexpr const char* PACK_LIST = "Theme_SlotsResourceDataFileName.json";

std::string readPackList() {
    // The first file that has content wins, so a list in the root folder hides the one in Config/.
    for (const std::string folder : {"", "Config/"}) {
        const auto text = Engine::get().files().read(folder + PACK_LIST);
        if (text && !text->empty()) return *text;
    }
    return {};
}

// Returns a value as text, as the file may contain it as a number or as text.
std::string textOf(const Json& pack, const char* key) {
    // A missing key and a null both become empty text, while a number such as 1.5 becomes "1.5".
    const Json value = jsonValue(pack, key, Json());
    return value.is_string() ? value.get<std::string>() : value.is_null() ? "" : value.dump();
}

host::SlotsResourcePackManager& packs() {
    return host::SlotsResourcePackManager::sharedInstance();
}

// Each call makes a new object, so the checks for a running download and the later request never
// pass the same pointer.
Ref<host::ResourcePack> createPack(const SlotsThemeResourceInfo& info) {
    const auto pack = host::ResourcePack::create();
    pack->setName(info.name);
    pack->setVersion(info.versionCode);
    pack->setDownloadPath(info.packageUrl);
    pack->setTag(info.tag);
    return pack;
}

// Whether the world is downloaded as a pack. The first world comes with the program.
bool needsPack(const SlotsThemeWorldInfo& world) {
    return world.id != 1;
}

Ref<SlotsThemeDownloadPage> showPage(std::string_view name) {
    const auto* make = ThemeDownloadPages::all().find(name);
    // Callers get null for a page that isn't registered, and nothing is shown then.
    if (!make) return nullptr;
    const auto page = (*make)();
    host::ModalViewManager::sharedInstance().showWidget(page);
    return page;
}

}  // namespace

SlotsThemeResourceManager& themePacks() {
    return themeApp().slotsThemeResourceManager;
}

void SlotsThemeResourceManager::readWorldResourceConfig() {
    if (isRead_) return;
    const std::string text = readPackList();
    // isRead_ stays false here, so a later call tries again.
    if (text.empty()) return;
    // Set before any entry is added, so that another call can't add the entries twice.
    isRead_ = true;
    const Json edition = jsonValue(parseJson(text, PACK_LIST), themeGame().gameConfig.name.c_str(), Json());
    for (const Json& pack : jsonValue(edition, "WorldList", Json::array())) {
        // The file has paths relative to the image domain. A tag that is missing or isn't a number
        // becomes 0.
        resourceWorldList_.push_back(
            {textOf(pack, "name"), host::GameConfigManager::getImageURLDomain() + textOf(pack, "packageUrl"),
             textOf(pack, "version"), std::atof(textOf(pack, "tag").c_str())});
    }
    // Reported while reading, because downloadWorld() later drops a request for such a world
    // without a message.
    for (const SlotsThemeWorldInfo& world : themeGame().gameConfig.worldInfo)
        if (needsPack(world) && !getWorldResourceInfo(world.worldName))
            Log::error(std::string(PACK_LIST) + ": no pack for " + world.worldName + " in edition " +
                       themeGame().gameConfig.name + ", players cannot enter it");
}

const SlotsThemeResourceInfo* SlotsThemeResourceManager::getWorldResourceInfo(
    const std::string& worldName) const {
    const auto found = std::ranges::find(resourceWorldList_, worldName, &SlotsThemeResourceInfo::name);
    return found == resourceWorldList_.end() ? nullptr : &*found;
}

SlotsThemeResourceManager::DownloadState SlotsThemeResourceManager::checkWorldDownloadState(
    const SlotsThemeResourceInfo& info) const {
    // Checked first, so an installed pack counts as Normal even if it is also in the queue.
    if (packs().isSkinDownload(info.name, info.versionCode)) return DownloadState::Normal;
    const auto pack = createPack(info);
    // A pack that still waits in the queue counts as downloading too, so the player isn't asked
    // about it again.
    const bool isDownloading =
        packs().isResourcePackDownloading(pack) || packs().isResourcePackInDownloadList(pack);
    return isDownloading ? DownloadState::Downloading : DownloadState::NotDownloaded;
}

void SlotsThemeResourceManager::downloadWorld(const std::string& worldName) {
    // Must come before the checks, since enterWorld() takes the world from this name.
    nextWorldName_ = worldName;
    const SlotsThemeWorldInfo* world = themeGame().getWorldInfoByName(worldName);
    if (world && !needsPack(*world)) return enterWorld();
    const SlotsThemeResourceInfo* info = getWorldResourceInfo(worldName);
    // Without a pack the request ends here. This also closes the progress page of an earlier
    // request.
    if (!info) return finishDownload();
    switch (checkWorldDownloadState(*info)) {
        case DownloadState::Normal:
            return enterWorld();
        case DownloadState::NotDownloaded:
            // Nothing is downloaded yet. The page's buttons go on with onDownload() or onCancel().
            showPage("SlotsThemeDownloadWorldWidget");
            return;
        case DownloadState::Downloading:
            // The world opens after the download if another one is on the screen then.
            host::RXPromptView::show(I18N("It's on the way! Have fun playing other games in the meantime."),
                                     host::RXPromptView::UNHAPPY);
    }
}

void SlotsThemeResourceManager::enterWorld() {
    // Must be looked up before finishDownload(), which clears the name.
    const SlotsThemeWorldInfo* world = themeGame().getWorldInfoByName(nextWorldName_);
    finishDownload();
    if (world) themeGame().replaceScene(world->sceneName);
}

void SlotsThemeResourceManager::onDownload() {
    // Does nothing if the request has ended in the meantime and the name is cleared.
    if (const auto* info = getWorldResourceInfo(nextWorldName_)) startDownload(*info);
}

void SlotsThemeResourceManager::startDownload(const SlotsThemeResourceInfo& info) {
    // The weak pointer expires when the page is gone, so a page that still exists is used again
    // instead of opening a second one.
    if (downloadView_.expired()) downloadView_ = showPage("SlotsThemeDownloadWidget");
    packs().addResourcePack(createPack(info));  // the queue ignores packs that it already has
    packs().start();
}

void SlotsThemeResourceManager::finishDownload() {
    nextWorldName_.clear();
    // The exchange empties downloadView_ before the page is removed, so a further call finds no
    // page to remove. An expired pointer is simply dropped.
    if (const auto view = std::exchange(downloadView_, {}).lock())
        host::ModalViewManager::sharedInstance().removeWidget(view);
}

void SlotsThemeResourceManager::onSuccess(const std::string& name) {
    // Other packs may finish as well, but only the world requested last moves the player.
    if (name == nextWorldName_) enterWorld();
}

void SlotsThemeResourceManager::onError(const std::string& name, const std::string&) {
    // Gives up the request and closes the page. The error text isn't used.
    if (name == nextWorldName_) finishDownload();
}

void SlotsThemeResourceManager::onProgress(const std::string& name, int percent) {
    const auto view = downloadView_.lock();
    // Progress of other packs is ignored, as the page belongs to the pending world.
    if (view && name == nextWorldName_) view->updateProgress(percent);
}

}  // namespace slots
