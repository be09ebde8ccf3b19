#pragma once

#include <string>

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Help page that explains the player's crop, a prize that grows with each paid spin, and shows which kinds of
// fruit the player has not harvested yet. A tap anywhere closes it.
class SlotsFarmUserJackpotHelpWidget : public PushedWidget {
  public:
    // Returns the key under which the game stores that the player has harvested this kind of crop at this
    // machine.
    static std::string wonKey(int cropType);

  protected:
    void loadUI() override;

  private:
    void onBack();

    std::string background_;  // path of the picture
    Ref<Node> page_;
    Point closedPosition_;
    bool isClosing_ = false;
};

}  // namespace slots
