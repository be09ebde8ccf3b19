#pragma once

#include <string>

#include "Common/SceneArgs.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/Theme/View/Hall/SlotsThemeLoadWidget.h"
#include "host/scenes/SlotsSmallHallInScriptScene.h"

namespace slots {

class KZHallContentView;
struct SlotsThemeWorldConfig;

// The hall of one world. It signs the player in if necessary. The steps depend on where the player comes
// from:
//
//     lobby zone: configuration, log-in, player   only when the program has just been started
//     slots zone: log-in, player
//     level and jackpots                          always
class KZHallScene : public host::SlotsSmallHallInScriptScene {
  public:
    explicit KZHallScene(const std::string& worldName);
    void init() override;
    void prepare() override;
    void onEnter() override;
    void onExit() override;
    void update(double dt) override;
    void onBack() override;
    bool logsInAutomatically() const override { return canLogIn_; }

  private:
    void handleDownloads();
    void loadUI();
    void showWorldMapWidget();
    void closeWorldMapWidget();
    void requestBonus();
    void requestDailyQuestion();
    void checkShowAdmobAdview() const;
    void refreshGameStateSoon();
    void refreshGameState();

    // ---- log-in: KZHallSceneLogin.cpp ----
    void listenToLogin();
    void prepareLogin();
    void showRetryView();
    void hallLoginSucceeded();
    void receivePlayer();
    void requestLobbyData();
    void enterSlotsZone();
    void receiveUserLevel();
    void receiveJackpotList();
    void showLoadingWidget();
    void updatePercent(int percent);
    void removeLoadWidget();
    void showRewardOfOfferWall();

    const SlotsThemeWorldConfig& worldConfig_;
    SlotsResponseHandler responses_;

    TimerHandle refreshTimer_;
    bool createForLaunch_ = false;  // the log-in to the server's lobby zone isn't finished
    bool canLogIn_ = false;
    bool admobAdLoaded_ = false;
    Ref<SlotsThemeLoadWidget> loadWidget_;  // null when nothing covers the hall any more
    Ref<Node> adviewLoadWidget_;            // for players who come from an offer wall
    Ref<Node> worldMapWidget_;
    Ref<KZHallContentView> contentView_;
};

}  // namespace slots
