#pragma once

#include "Slots/App/View/Public/BottomBar.h"

namespace slots {

/// The lower bar of normal play.
class SlotsBottomBarWidget : public BottomBar {
  public:
    explicit SlotsBottomBarWidget(SlotsBaseGameView& gameView);
    void init() override;
};

}  // namespace slots
