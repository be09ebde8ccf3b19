#pragma once

#include <memory>
#include <string>

#include "Common/Command/PublicResponseHandler.h"
#include "host/scenes/GameBaseScene.h"

namespace slots {

// Base of every scene in which a game is played: binds it to the game's service client, keeps the public
// messages flowing for as long as the scene lives, and turns the host's wishes into hooks.
class BaseGameScene : public host::GameBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;
    void onCleanup() override;

  protected:
    // Name of the game's service client; "" = none, and no public messages.
    virtual std::string gameName() const { return {}; }

    // ---- hooks, called on the host's events ----
    virtual void loadUI() {}
    virtual void onLoginSucceed() {}
    // Builds the room. The base tells the host which page is seen.
    virtual void onEnterGameRoom(const std::string& roomName);
    virtual void onExitGameRoom() {}
    virtual void reenterRoom() {}
    void backToGameHall();
    void getLevelInfo() const;

    std::string currentRoom;  // "" = none

  private:
    void listenToHost();

    std::unique_ptr<PublicResponseHandler> publicResponses_;
};

}  // namespace slots
