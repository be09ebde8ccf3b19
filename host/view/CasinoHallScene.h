#pragma once

#include <vector>

#include "host/scenes/HostScene.h"

namespace host {

class GameModule;

// The casino's entrance: one banner for each registered game.
class CasinoHallScene : public HostScene {
  public:
    void init() override;
    void onEnter() override;
    // Bonuses and quests are asked for in the hall's own zone.
    bool logsInAutomatically() const override { return true; }

  private:
    void addBanners();
    void addRow(const std::vector<engine::Ref<GameModule>>& modules, float y, float step, float scale);
    void confirmQuit();
};

}  // namespace host
