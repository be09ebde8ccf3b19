#pragma once

#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// Buttons that send commands with sample values. Responses are handled as in normal play and logged.
class SlotsCommandTest : public TestBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;

  private:
    void addRoomButtons();
    void addRaceButtons();
    void addInnerGameButtons();

    SlotsCommand command_;
    SlotsResponseHandler responses_;
};

}  // namespace slots
