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

// The scene of one machine. It creates the game view when the host allows it, enters the room on the server,
// and opens the hall afterwards. After a lost connection or a change of language, a new scene of the same
// machine replaces it.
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
    // Starts a new game of the tournament in a room that the server selects.
    void receiveNewGameInTournamentAfterNoCreditMsg(Chips cost);
    void backToSmallHall(SceneArgs hall);
    // Leaves the machine without confirmation, even in a tournament.
    void leave();

    // State of the tournament with which each entry into the room starts.
    std::optional<CurrentTournament> entryTournament_;
    // Data of pages that are shown again after entering the room.
    Chips levelupBonus_;
    std::optional<host::SlotsReceiveJackpot> jackpot_;
    engine::TimerHandle enterRequestTimer_;
    SlotsResponseHandler responses_;
    Ref<SlotsBaseGameView> gameView_;
    Ref<SlotsBaseLoadingWidget> loadingWidget_;
};

}  // namespace slots
