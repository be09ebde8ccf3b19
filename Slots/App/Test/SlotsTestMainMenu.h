#pragma once

#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// The root of the developer menu: opens the test scenes, and prepares the machine that they work on.
class SlotsTestMainMenu : public TestBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;

  private:
    void addButtons();
};

}  // namespace slots
