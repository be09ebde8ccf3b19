#pragma once

#include "host/HostEvents.h"
#include "host/scenes/HostScene.h"

namespace host {

// Scene of a machine. Enters its room again after a lost connection.
class GameBaseScene : public HostScene {
  public:
    void setInGame(bool inGame) { inGame_ = inGame; }
    bool getInGame() const { return inGame_; }
    bool logsInAutomatically() const override { return true; }
    void onReconnected() override {
        if (inGame_) events().post(GameBaseSceneNeedReenterRoom{});
    }

  private:
    bool inGame_ = false;
};

}  // namespace host
