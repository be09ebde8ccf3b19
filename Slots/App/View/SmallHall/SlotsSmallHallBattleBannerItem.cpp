#include "Slots/App/View/SmallHall/SlotsSmallHallBattleBannerItem.h"

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/SmallHall/SlotsSkinDialogs.h"
#include "host/app/EntryPoints.h"
#include "host/packs/ResourcePackManager.h"
#include "host/platform/ScriptProxy.h"
#include "host/scenes/HostScene.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr const char* PACK_NAME = "QVSlotsBattle";  // name of the game "battle" and of its download pack
constexpr Size PROGRESS_SIZE{258, 392};

host::ResourcePackManager& packs() {
    return host::ResourcePackManager::sharedInstance();
}

// Returns null if the host has no such game.
Ref<host::ResourcePack> battlePack() {
    return host::SessionManager::sharedManager().getResourcePackByKey(PACK_NAME);
}

bool isLobbyClosing() {
    const auto lobby = std::dynamic_pointer_cast<host::HostScene>(Engine::get().director().runningScene());
    return lobby && lobby->hasLeft;
}

}  // namespace

void SlotsSmallHallBattleBannerItem::init() {
    HallBannerItem::init();
    setName(PACK_NAME);
    setSize(ICON_SIZE);
    setIcon("Slots/tournament/slots_tournament_btn_quickshot.png");
    downloadIcon_ = add(engine::create<Sprite>("slots_lock_open.png"), 1);
    downloadIcon_->setScale(0.9F);
    downloadIcon_->setAnchor(0, 0);
    downloading_ = add(host::SmallLoadingProgressWidget::create(PROGRESS_SIZE), 2);
    downloading_->setPosition(-19, 3);
    addTouchListener([this](const auto&) { onBannerClicked(); });
    addLongTouchListener([this](const auto&) { onBannerLongTouch(); });
    listenToDownloads();
    refreshState();
}

void SlotsSmallHallBattleBannerItem::listenToDownloads() {
    auto& hub = app().notificationCenter;
    listen<SlotsHallDownloadSuccess>(hub, [this](const auto& pack) {
        if (pack.name == PACK_NAME) refreshState();
    });
    listen<SlotsHallDownloadError>(hub, [this](const auto& pack) {
        if (pack.name == PACK_NAME) refreshState();
    });
    listen<SlotsHallDownloadProgress>(hub, [this](const auto& pack) {
        if (pack.name != PACK_NAME) return;
        refreshState();
        downloading_->setProgress(static_cast<int>(pack.percent));
    });
}

void SlotsSmallHallBattleBannerItem::refreshState() {
    const auto pack = battlePack();
    const bool isDownloading = packs().isResourcePackDownloading(pack);
    downloading_->setVisible(isDownloading);
    downloadIcon_->setVisible(!isDownloading && !packs().isResourcePackDownloaded(pack));
}

void SlotsSmallHallBattleBannerItem::onBannerClicked() {
    const auto pack = battlePack();
    if (!pack || isLobbyClosing()) return;
    if (packs().isResourcePackDownloaded(pack)) {
        host::ScriptProxy::executeScriptFile(host::EntryPoints::SLOTS_BATTLE);
        return;
    }
    packs().addResourcePack(pack);
    packs().start();
}

void SlotsSmallHallBattleBannerItem::onBannerLongTouch() {
    if (!packs().isResourcePackDownloaded(battlePack())) return;
    confirmRemovePack(packs(), PACK_NAME,
                      guarded(this, [](SlotsSmallHallBattleBannerItem& tile) { tile.refreshState(); }));
}

}  // namespace slots
