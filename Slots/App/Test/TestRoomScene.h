#pragma once

#include "Common/Command/PublicResponseHandler.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// A test scene that handles the server's responses like a machine. To receive any, log in and join the room
// in the developer menu first.
class TestRoomScene : public TestBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;

  private:
    SlotsResponseHandler responses_;
    PublicResponseHandler publicResponses_{SlotsAppName};
};

}  // namespace slots
