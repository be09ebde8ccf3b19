#pragma once

#include <string>

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// How the crop works, and which kinds the player has not harvested yet. A touch anywhere closes it.
class SlotsFarmUserJackpotHelpWidget : public PushedWidget {
  public:
    // Where it is kept that the player has harvested a kind in this room.
    static std::string wonKey(int cropType);

  protected:
    void loadUI() override;

  private:
    void onBack();

    std::string background_;  // picture
    Ref<Node> page_;
    Point closedPosition_;
    bool isClosing_ = false;
};

}  // namespace slots
