#pragma once

#include <string>

#include "host/scenes/SlotsSmallHallInScriptScene.h"

namespace slots {

// Base of the halls of one game, the lobby and the worlds: binds them to the game's service client and
// turns the host's wishes into hooks.
class SmallHallScene : public host::SlotsSmallHallInScriptScene {
  public:
    void init() override;

  protected:
    // Name of the game's service client; "" = none.
    virtual std::string gameName() const { return {}; }
    virtual void loadUI() {}
    virtual void needRefreshLayout() {}
};

}  // namespace slots
