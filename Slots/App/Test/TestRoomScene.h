#pragma once

#include "Common/Command/PublicResponseHandler.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// A test scene that reads the server's answers as a machine does. Who wants some logs in and enters the room
// from the menu first.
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
