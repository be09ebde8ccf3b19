#pragma once

#include "host/HostEvents.h"
#include "host/scenes/HostScene.h"

namespace host {

// Scene of a machine. Enters its room again after a lost connection.
class GameBaseScene : public HostScene {
  public:
    bool logsInAutomatically() const override { return true; }
    void onReconnected() override { events().post(GameBaseSceneNeedReenterRoom{}); }
};

}  // namespace host
