#pragma once

#include <string>
#include <vector>

#include "Common/Messages.h"
#include "Common/SceneArgs.h"
#include "Common/SmallHallScene.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "host/HostEvents.h"

namespace slots {

class SlotsJackpotTicker;
class SlotsSmallHallBannerItem;
class SlotsSmallHallContentView;
struct SlotsMachineInfo;

// The lobby of the machines. It opens the machine that the player selects, and first lets them unlock it or
// download its skin if necessary.
class SlotsSmallHallScene : public SmallHallScene {
  public:
    explicit SlotsSmallHallScene(SceneArgs args) : args_(std::move(args)) {}
    void init() override;
    void onEnter() override;
    void onExit() override;

  protected:
    std::string gameName() const override;
    void loadUI() override;
    void needRefreshLayout() override;

  private:
    // ---- start-up requests
    void loginCallback();
    void receiveGetUserLevelMessage();
    void showLevelupWidget();

    // ---- tiles
    void buildLobby();
    void addSortButtons();
    void fillLobby();
    void buildTiles();
    Ref<SlotsSmallHallBannerItem> createMachineTile(const SlotsMachineInfo& machine);
    void sortTiles();

    // ---- entering a machine
    void onBannerClicked(const std::string& roomName);
    void onBannerLongTouch(const std::string& roomName);
    void enterRoom(const SlotsMachineInfo& machine);
    void enterRoomFromAd();

    // ---- friends
    void receiveFollowBuddy(const FollowBuddy& news);
    void showBuddyPlayers();

    // ---- locks, skins, jackpots
    void listenToMessages();
    void handleDownloads();
    void receiveUnlockMessage(const MachineUnlock& unlock);
    void showSkinDownloadProgress(const std::string& roomName, int progress);
    void refreshTiles();
    void refreshItems(const std::string& roomName);
    void refreshDownloadState();
    void receiveJackpotListMessage();
    void receiveSomeoneWinJackpotMessage(const host::SlotsReceiveJackpot& win);

    SceneArgs args_;
    SlotsResponseHandler responses_;
    bool hasSentRequests_ = false;

    Ref<SlotsSmallHallContentView> contentView_;
    std::vector<Ref<SlotsSmallHallBannerItem>> machineTiles_;
    std::vector<SlotsActivityMachine> shownActivities_;
    std::vector<BuddyPlayer> buddyPlayers_;
    Ref<SlotsJackpotTicker> jackpotTicker_;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
