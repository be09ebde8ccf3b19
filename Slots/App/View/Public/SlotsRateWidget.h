#pragma once

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Asks the player to rate the game, for a reward.
class SlotsRateWidget : public PushedWidget {
  public:
    explicit SlotsRateWidget(Chips bonus) : bonus_(bonus) {}
    void onEnter() override;

  protected:
    void loadUI() override;

  private:
    void addReward(Node& background);
    void addButtons(Node& background);
    void onPlayClick();

    const Chips bonus_;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
