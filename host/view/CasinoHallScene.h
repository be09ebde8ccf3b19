#pragma once

#include <vector>

#include "host/scenes/HostScene.h"

namespace host {

class GameModule;

// Entrance hall of the casino, with a banner for each registered game.
class CasinoHallScene : public HostScene {
  public:
    void init() override;
    void onEnter() override;
    // Returns true, as the hall's bonuses and quests need a log-in to its own server zone.
    bool logsInAutomatically() const override { return true; }

  private:
    void addBanners();
    void addRow(const std::vector<engine::Ref<GameModule>>& modules, float y, float step, float scale);
    void confirmQuit();
};

}  // namespace host
