#pragma once

#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"

namespace slots {

class SlotsAndyroomGameView;

// Celebration of won free spins in the playroom. Events of its animation move the reels and their symbols.
class SlotsAndyroomScatterEffectWidget : public SlotsScatterEffectWidget {
  public:
    explicit SlotsAndyroomScatterEffectWidget(SlotsAndyroomGameView& view) : view_(view) {}
    void onEnter() override;
    void onExit() override;

  protected:
    void loadUI() override;

  private:
    void onAnimationEvent(const std::string& event);

    SlotsAndyroomGameView& view_;
};

}  // namespace slots
