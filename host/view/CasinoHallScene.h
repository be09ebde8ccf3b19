#pragma once

#include <vector>

#include "host/scenes/HostScene.h"

namespace host {

class GameModule;

// The casino's entrance: one banner for each registered game.
class CasinoHallScene : public HostScene {
  public:
    void init() override;

  private:
    void addBanners();
    void addRow(const std::vector<engine::Ref<GameModule>>& modules, float y, float step, float scale);
    void askToLeave();
};

}  // namespace host
