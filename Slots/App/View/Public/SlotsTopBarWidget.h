#pragma once

#include "Slots/App/View/Public/TopBar.h"

namespace slots {

/// The upper bar of normal play.
class SlotsTopBarWidget : public TopBar {
  public:
    explicit SlotsTopBarWidget(SlotsBaseGameView& gameView);
    void init() override;
};

}  // namespace slots
