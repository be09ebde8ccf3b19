#pragma once

#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// The main page of the developer menu, which opens the test scenes.
class SlotsTestMainMenu : public TestBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;

  private:
    void addButtons();
};

}  // namespace slots
