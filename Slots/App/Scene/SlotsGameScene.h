#pragma once

#include <optional>
#include <string>

#include "Common/BaseGameScene.h"
#include "Common/Messages.h"
#include "Common/SceneArgs.h"
#include "Slots/App/Command/SlotsResponseHandler.h"

namespace slots {

class SlotsBaseGameView;
class SlotsBaseLoadingWidget;

// The scene of one machine. It builds the room when the host allows it, enters it on the server and leads
// the player out again; what is seen belongs to the game view. A room that is to begin anew, after a lost
// line or in another language, does so in a new scene.
class SlotsGameScene : public BaseGameScene {
  public:
    explicit SlotsGameScene(const SceneArgs& args);
    void init() override;
    void prepare() override;
    void onEnter() override;
    void onExit() override;
    void onCleanup() override;

  protected:
    std::string gameName() const override;
    void loadUI() override;
    void onLoginSucceed() override;
    void onEnterGameRoom(const std::string& roomName) override;
    void onExitGameRoom() override;
    void reenterRoom() override;

  private:
    void listenToMessages();
    void createStateManager(const std::string& roomName);
    void sendEnterGameRoomRequest();
    void showLoadingWidget(bool isShow);
    void removeLoadingWidget();
    void onRoomState();
    void onJoinRoomFailed(const std::string& errorMessage);
    void showBackToLobbyTips();
    std::optional<host::SlotsReceiveJackpot> unseenJackpot() const;
    // A new game of the tournament: the server picks the room.
    void receiveNewGameInTournamentAfterNoCreditMsg(std::optional<Chips> cost);
    void backToSmallHall(SceneArgs hall);
    // The back key leads here, and asks nothing, not even in a race.
    void leave();

    std::optional<CurrentTournament>
        entryTournament_;  // as the hall has handed it over: each entry begins with it
    // Of pages that are shown again once the room is there.
    Chips levelupBonus_;
    std::optional<host::SlotsReceiveJackpot> jackpot_;
    engine::TimerHandle enterRequestTimer_;
    SlotsResponseHandler responses_;
    Ref<SlotsBaseGameView> gameView_;
    Ref<SlotsBaseLoadingWidget> loadingWidget_;
};

}  // namespace slots
