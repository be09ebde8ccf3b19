#pragma once

#include "host/scenes/HostScene.h"

namespace host {

// The casino's entrance: one banner for each registered game.
class CasinoHallScene : public HostScene {
  public:
    void init() override;

  private:
    void addBanners();
    void askToLeave();
};

}  // namespace host
