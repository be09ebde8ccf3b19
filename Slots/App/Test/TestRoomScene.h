#pragma once

#include "Common/Command/PublicResponseHandler.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/Test/TestBaseScene.h"

namespace slots {

// A test scene that sits in the room of the test machine while it is shown: the server spins for it.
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
