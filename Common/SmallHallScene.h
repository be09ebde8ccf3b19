#pragma once

#include <string>

#include "host/scenes/SlotsSmallHallInScriptScene.h"

namespace slots {

// Base of a game's lobby. Connects it to the game's service client and calls hooks for the host's events.
class SmallHallScene : public host::SlotsSmallHallInScriptScene {
  public:
    void init() override;

  protected:
    // Returns the name of the game's service client. "": none.
    virtual std::string gameName() const { return {}; }
    virtual void loadUI() {}
    virtual void needRefreshLayout() {}
};

}  // namespace slots
