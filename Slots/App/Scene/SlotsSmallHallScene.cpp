#include "Slots/App/Scene/SlotsSmallHallScene.h"

#include <algorithm>
#include <cstdlib>

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/CommTip.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"
#include "Slots/App/View/Public/SlotsLevelUpWidget.h"
#include "Slots/App/View/Public/SlotsUnlockView.h"
#include "Slots/App/View/SmallHall/SlotsEmbedPromotionBannerItem.h"
#include "Slots/App/View/SmallHall/SlotsHallSortButtons.h"
#include "Slots/App/View/SmallHall/SlotsSkinDialogs.h"
#include "Slots/App/View/SmallHall/SlotsSmallHallBannerItem.h"
#include "Slots/App/View/SmallHall/SlotsSmallHallContentView.h"
#include "Slots/App/View/Tournament/SlotsTournamentMachineListView.h"
#include "engine/base/Json.h"
#include "host/HostEvents.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/scenes/WorkflowRedirector.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/HostCommands.h"
#include "host/view/ModalViewManager.h"
#include "host/view/RXPromptView.h"
#include "host/widget/HallTopBarWidget.h"

namespace slots {
namespace {

const bool registered = Scenes::all().add<SlotsSmallHallScene>("SlotsSmallHallScene");

constexpr const char* SHEET = "Slots/Hall/slotSmallHall.plist";
constexpr int POPUP_Z = 10000;
constexpr int TOURNAMENT_Z = 999;
constexpr Id FIRST_ORDER = -999;  // before all machines: the promotion, then activities
constexpr Id LAST_ORDER = 999;
constexpr double OFFER_UPDATE_SECONDS = 60;  // activities begin and end while the lobby is open
constexpr float TICKER_OFFSET_Y = 185;       // banner with jackpot winners

}  // namespace

std::string SlotsSmallHallScene::gameName() const {
    return SlotsAppName;
}

void SlotsSmallHallScene::init() {
    sheet_ = ScopedSpriteSheet(SHEET);
    const bool isFromBigHall =
        host::GameServiceClientManager::sharedInstance().getCurrentServiceClientName() != SlotsAppName;
    if (isFromBigHall) setEnableSlotsLoading(true);
    SmallHallScene::init();
    setLogo("Slots/Hall/slots_logo.png");
    setLogoLight("Common/logo_light.png");
    registerLoginSuccessHandler([this] { loginCallback(); });
    handleDownloads();
    listenToMessages();
    auto background = create<Sprite>("Slots/Hall/slots_hall_background.png");
    background->setPosition(screenSize().center());
    add(background, -1);
    // Builds the lobby at once if the player returns from a machine, so that it appears complete.
    if (!isFromBigHall) buildLobby();
}

void SlotsSmallHallScene::listenToMessages() {
    auto& hub = app().notificationCenter;
    engine::MessageHub& events = host::events();
    listen<host::JoinRoomFromProfileMessage>(events, [this](const auto&) { enterRoomFromAd(); });
    listen<host::LanguageChanged>(events, [this](const auto&) {
        SceneArgs args = args_;
        args.levelupBonus = 0;
        GameUtil::replaceScene("SlotsSmallHallScene", args);
    });
    listen<host::SlotsSmallHallScrollToTournament>(events, [this](const auto&) {
        if (contentView_) contentView_->scrollToPage(0, 0.3);
    });
    listen<host::SlotsReceiveJackpot>(events,
                                      [this](const auto& win) { receiveSomeoneWinJackpotMessage(win); });
    every(OFFER_UPDATE_SECONDS, [](double) { host::UserCommand::getUserLevel(); });
    listen<FollowBuddy>(hub, [this](const FollowBuddy& news) { receiveFollowBuddy(news); });
    listen<SlotsTournamentLevelMessage>(hub, [this](const auto&) {
        if (contentView_) contentView_->refreshTournamentList();
    });
    listen<GetUserLevel>(hub, [this](const auto&) { receiveGetUserLevelMessage(); });
    // Shows a new level here if the player has left the machine before the response to their last spin.
    listen<SlotsPlayerLevelupMessage>(hub, [this](const auto&) { showLevelupWidget(); });
    listen<SlotsMachineUnlockMessage>(hub,
                                      [this](const auto& message) { receiveUnlockMessage(message.para); });
    listen<SlotsJackpotList>(hub, [this](const auto&) { receiveJackpotListMessage(); });
    listen<SlotsTournamentTouchMessage>(hub, [this](const auto& message) {
        if (const auto* machine = gameData().getMachineInfoById(message.machineId)) {
            onBannerClicked(machine->machineName);
        }
    });
    listen<SlotsTournamentLongTouchMessage>(hub, [this](const auto& message) {
        if (const auto* machine = gameData().getMachineInfoById(message.machineId)) {
            onBannerLongTouch(machine->machineName);
        }
    });
}

void SlotsSmallHallScene::onEnter() {
    SmallHallScene::onEnter();
    printAppStateFunctionCallLog("+ SlotsSmallHallScene:onEnter");
    responses_.registerPlayHandlers();
}

void SlotsSmallHallScene::onExit() {
    printAppStateFunctionCallLog("- SlotsSmallHallScene:onExit");
    responses_.unregisterPlayHandlers();
    SmallHallScene::onExit();
}

void SlotsSmallHallScene::loadUI() {
    if (hostClient() && hostClient()->getIsLogin()) loginCallback();
    if (args_.levelupBonus > 0) showLevelupWidget();
}

void SlotsSmallHallScene::showLevelupWidget() {
    host::events().post(host::SetFakeChipNumMessage{});
    add(create<SlotsLevelUpWidget>(), POPUP_Z);
}

// ---- start-up requests -----------------------------------------------------------------------------------

void SlotsSmallHallScene::loginCallback() {
    if (std::exchange(hasSentRequests_, true)) return;
    if (gameData().tournamentLevelList.empty()) SlotsCommand().getRaceLevel();
    host::UserCommand::getUserLevel();
}

void SlotsSmallHallScene::receiveGetUserLevelMessage() {
    setIsNetworkDone(true);
    if (contentView_) refreshTiles();
    SlotsCommand().getMachineJackpotList();
}

// ---- tiles -----------------------------------------------------------------------------------------------

void SlotsSmallHallScene::needRefreshLayout() {
    if (contentView_) {
        contentView_->refreshLayout();
    } else {
        buildLobby();
    }
}

void SlotsSmallHallScene::buildLobby() {
    contentView_ = create<SlotsSmallHallContentView>();
    contentView_->setPosition(screenSize().center());
    contentView_->onTournament = [this](Id raceId) {
        add(create<SlotsTournamentMachineListView>(raceId), TOURNAMENT_Z);
    };
    addSortButtons();
    contentView_->scrollToMachineName = args_.scrollToMachineName;
    fillLobby();
    if (args_.isTourneys) {
        contentView_->scrollToPage(0);
    } else if (args_.scrollToMachineName.empty()) {
        contentView_->scrollToPage(1);
    }
    getTouchGroup()->add(contentView_);

    jackpotTicker_ = getTouchGroup()->add(create<SlotsJackpotTicker>(TICKER_OFFSET_Y), 1);
    if (const auto jackpot = std::exchange(args_.jackpot, {})) jackpotTicker_->announce(*jackpot);
}

void SlotsSmallHallScene::fillLobby() {
    buildTiles();
    sortTiles();
    refreshDownloadState();
    showBuddyPlayers();
    receiveJackpotListMessage();  // in case the values arrived before the tiles were built
}

void SlotsSmallHallScene::buildTiles() {
    SlotsGameDataManager& data = gameData();
    shownActivities_ = data.slotsActivityMachineList;
    machineTiles_.clear();
    std::vector<SlotsHallEntry> entries;
    entries.push_back({create<SlotsEmbedPromotionBannerItem>(), FIRST_ORDER, FIRST_ORDER});

    std::vector<Id> listed;
    for (const SlotsActivityMachine& activity : shownActivities_) {
        const SlotsMachineInfo* machine = data.getMachineInfoById(activity.machineId);
        if (!machine || !data.runningActivity(activity.machineId)) continue;
        listed.push_back(machine->machineId);
        const Id order = FIRST_ORDER + static_cast<Id>(listed.size());
        entries.push_back({createMachineTile(*machine), order, order});
    }
    for (const SlotsMachineInfo& machine : data.machineList) {
        if (std::ranges::find(listed, machine.machineId) != listed.end()) continue;
        entries.push_back({createMachineTile(machine), machine.orderNum1, machine.orderNum2});
    }
    // Adds a tile "coming soon" if necessary: as the promotion fills a column alone, the number of tiles must
    // be odd.
    if (entries.size() % 2 == 0) {
        auto filler = create<SlotsSmallHallBannerItem>();
        filler->setIcon("QVSlots_coming.png");
        filler->setName("comingsoon");
        entries.push_back({filler, LAST_ORDER, LAST_ORDER});
    }
    contentView_->setItemList(std::move(entries));
}

Ref<SlotsSmallHallBannerItem> SlotsSmallHallScene::createMachineTile(const SlotsMachineInfo& machine) {
    auto tile = create<SlotsSmallHallBannerItem>();
    tile->refreshItem(machine);
    tile->addTouchListener([this](const std::string& name) { onBannerClicked(name); });
    tile->addLongTouchListener([this](const std::string& name) { onBannerLongTouch(name); });
    machineTiles_.push_back(tile);
    return tile;
}

void SlotsSmallHallScene::addSortButtons() {
    const auto buttons = getTouchGroup()->add(create<SlotsHallSortButtons>([this] { sortTiles(); }), 1);
    buttons->setAnchor(1, 1);
    buttons->setPosition(screenSize().width - 12, screenSize().height - host::HallTopBarHeight - 1);
}

void SlotsSmallHallScene::sortTiles() {
    contentView_->sortItemList(gameData().machineSortType);
    contentView_->refreshLayout();
}

// ---- entering a machine ----------------------------------------------------------------------------------

void SlotsSmallHallScene::onBannerClicked(const std::string& roomName) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(roomName);
    if (!machine || hasLeft) return;
    printAppStateMessage("SlotsSmallHallScene:onBannerClicked {}", roomName);
    if (machine->canPlay && !gameData().isUnlocked(*machine)) {
        host::ModalViewManager::sharedInstance().showWidget(create<SlotsUnlockView>(roomName));
        return;
    }
    using State = SlotsGameDataManager::SkinState;
    switch (gameData().checkSlotsSkinDownloadState(roomName)) {
        case State::Ready:
            enterRoom(*machine);
            break;
        case State::NotDownloaded:
            gameData().downloadSkin(*machine);
            showSkinDownloadProgress(roomName, 0);
            break;
        case State::Downloading:
            confirmPauseDownload(*machine);
            break;
        case State::Waiting:
            host::RXPromptView::show(I18N("It's on the way! Have fun playing other games in the meantime."),
                                     host::RXPromptView::UNHAPPY);
            break;
    }
}

void SlotsSmallHallScene::enterRoom(const SlotsMachineInfo& machine) {
    if (!machine.canPlay || !SlotsGameFactory::hasRoom(machine)) return;
    SceneArgs room;
    room.machineName = machine.machineName;
    GameUtil::replaceScene("SlotsGameScene", room);
    showEnteringOverlay();
}

void SlotsSmallHallScene::onBannerLongTouch(const std::string& roomName) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(roomName);
    if (!machine || !machine->canPlay || machine->isBuiltIn() || !gameData().isUnlocked(*machine)) return;
    if (!gameData().isSkinReady(*machine)) return;
    confirmRemoveSkin(
        *machine, guarded(this, [roomName](SlotsSmallHallScene& lobby) { lobby.refreshItems(roomName); }));
}

void SlotsSmallHallScene::enterRoomFromAd() {
    auto& redirector = host::WorkflowRedirector::sharedInstance();
    const engine::Json join = redirector.getJoinRoomDict();
    redirector.clear();
    const auto level = join.find("level");
    if (level == join.end() || !level->is_string()) return;
    const Id machineId = std::strtoll(level->get<std::string>().c_str(), nullptr, 10);
    if (const auto* machine = gameData().getMachineInfoById(machineId)) onBannerClicked(machine->machineName);
}

// ---- friends ---------------------------------------------------------------------------------------------

void SlotsSmallHallScene::receiveFollowBuddy(const FollowBuddy& news) {
    if (!news.isFollowIntoGame) {
        buddyPlayers_ = news.players;
        showBuddyPlayers();
    } else if (!news.isChipEnough || !news.isSpectator) {
        CommTip::show({.content = "Your friend has just left."});
    } else if (*news.isSpectator) {
        CommTip::show({.content = *news.isChipEnough ? FOLLOW_BUDDY_TABLE_FULL_TIP : NOTENOUGH_CHIPS_TIP});
    } else {
        onBannerClicked(news.roomID.substr(0, news.roomID.find('#')));
    }
}

void SlotsSmallHallScene::showBuddyPlayers() {
    for (const auto& tile : machineTiles_) {
        std::vector<std::string> faces;
        for (const BuddyPlayer& buddy : buddyPlayers_) {
            if (buddy.roomLevel == tile->getName()) faces.push_back(buddy.userIcon);
        }
        tile->setBuddyPlayers(faces);
    }
}

// ---- locks and skins -------------------------------------------------------------------------------------

void SlotsSmallHallScene::handleDownloads() {
    setDownloadProgressHandler([this](const std::string& name, int percent) {
        showSkinDownloadProgress(name, percent);
        post(SlotsHallDownloadProgress{name, static_cast<double>(percent)});
    });
    setDownloadSuccessHandler([this](const std::string& name) {
        refreshItems(name);
        post(SlotsHallDownloadSuccess{name});
    });
    setDownloadErrorHandler([this](const std::string& name, const std::string& errorMsg) {
        refreshItems(name);
        post(SlotsHallDownloadError{name, errorMsg});
    });
}

void SlotsSmallHallScene::receiveUnlockMessage(const MachineUnlock& unlock) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(unlock.machineId);
    if (!machine || !unlock.isAutoDownload) return;
    if (gameData().isSkinReady(*machine)) {
        refreshItems(machine->machineName);
    } else {
        gameData().downloadSkin(*machine);
        showSkinDownloadProgress(machine->machineName, 0);
    }
}

void SlotsSmallHallScene::showSkinDownloadProgress(const std::string& roomName, int progress) {
    for (const auto& tile : machineTiles_) {
        if (tile->getName() == roomName) tile->showProgress(progress);
    }
}

// Updates the tiles, as activities and locks may have changed since they were built.
void SlotsSmallHallScene::refreshTiles() {
    if (shownActivities_ != gameData().slotsActivityMachineList) return fillLobby();
    for (const auto& tile : machineTiles_) tile->refreshView();
    refreshDownloadState();
}

void SlotsSmallHallScene::refreshItems(const std::string& roomName) {
    for (const auto& tile : machineTiles_) {
        if (tile->getName() == roomName) tile->refreshView();
    }
}

void SlotsSmallHallScene::refreshDownloadState() {
    const auto& packs = host::SlotsResourcePackManager::sharedInstance();
    for (const auto& pack : packs.getResourcePackList()) showSkinDownloadProgress(pack->getName(), 0);
    if (const auto pack = packs.getDownloadingResourcePack()) showSkinDownloadProgress(pack->getName(), 0);
}

// ---- jackpots --------------------------------------------------------------------------------------------

void SlotsSmallHallScene::receiveJackpotListMessage() {
    for (const SlotsMachineJackpot& jackpot : gameData().slotsMachineJackpotList) {
        const SlotsMachineInfo* machine = gameData().getMachineInfoById(jackpot.machineId);
        if (!machine || machine->jackpots == 0 || jackpot.values.empty()) continue;
        for (const auto& tile : machineTiles_) {
            if (tile->getName() == machine->machineName) tile->refreshJackpotValue(jackpot);
        }
    }
}

void SlotsSmallHallScene::receiveSomeoneWinJackpotMessage(const host::SlotsReceiveJackpot& win) {
    if (!jackpotTicker_) return;
    jackpotTicker_->announce(win);
    SlotsCommand().getMachineJackpotList();
}

}  // namespace slots
