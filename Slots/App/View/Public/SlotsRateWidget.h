#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Asks the player to rate the game, for a reward.
class SlotsRateWidget : public PushedWidget {
  public:
    explicit SlotsRateWidget(Chips bonus) : bonus_(bonus) {}
    void onEnter() override;
    void onExit() override;

  protected:
    void loadUI() override;

  private:
    void addReward(Node& background);
    void addButtons(Node& background);
    void onPlayClick();

    const Chips bonus_;
};

}  // namespace slots
