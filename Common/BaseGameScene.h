#pragma once

#include <memory>
#include <string>

#include "Common/Command/PublicResponseHandler.h"
#include "host/scenes/GameBaseScene.h"

namespace slots {

// Base of the scenes in which a game is played. Connects the scene to the game's service client, posts the
// public messages, and calls hooks for the host's events.
class BaseGameScene : public host::GameBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;
    void onCleanup() override;

  protected:
    // Returns the name of the game's service client. "": no client and no public messages.
    virtual std::string gameName() const { return {}; }

    void backToGameHall();
    void getLevelInfo() const;

    // ---- hooks, called on the host's events ----
    virtual void loadUI() {}
    virtual void onLoginSucceed() {}
    // Creates the room. The base implementation only tells the host which page is open.
    virtual void onEnterGameRoom(const std::string& roomName);
    virtual void onExitGameRoom() {}
    virtual void reenterRoom() {}

    std::string currentRoom;  // "": none

  private:
    void listenToHost();

    std::unique_ptr<PublicResponseHandler> publicResponses_;
};

}  // namespace slots
