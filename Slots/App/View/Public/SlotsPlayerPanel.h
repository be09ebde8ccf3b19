#pragma once

#include "Slots/App/View/Public/PlayerPanel.h"

namespace slots {

class SlotsBaseGameView;

/// Seats of normal play: the other players, their wins and gifts.
class SlotsPlayerPanel : public PlayerPanel {
  public:
    explicit SlotsPlayerPanel(SlotsBaseGameView& gameView);
    void init() override;
    void initPlayerList() override;
};

}  // namespace slots
