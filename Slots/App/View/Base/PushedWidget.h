#pragma once

#include <optional>
#include <string>

#include "Common/BaseGameView.h"

namespace slots {

class SlotsBaseGameView;
class SlotsFlowPushEffectItem;

// A pop-up or page that a step of the result queue shows. The step makes it, sets flowItem, places it
// and ticks it; the widget ends the step with closeView().
class PushedWidget : public BaseGameView {
  public:
    // The back key ends here, lest it leave the machine: a page that can be closed by it says so by
    // onBackKey().
    void init() override;
    // Called by the step only, so it rests while the reels spin; never by the engine.
    virtual void tick(double /*dt*/) {}
    void onEnter() override;
    void onExit() override;

    Weak<SlotsFlowPushEffectItem> flowItem;  // set after init() and before onEnter()

  protected:
    // Ends the step, which removes the widget; outside a step the widget removes itself.
    void closeView();
    // The machine screen, or nothing outside a step.
    SlotsBaseGameView* gameView() const;

    // Heard from the page's entrance to its exit.
    std::optional<std::string> music;  // its own tune, "" = silence; nothing = what plays goes on
    std::string sound;                 // once

    bool ignoresBackKey = false;  // the back key leads out of the machine

  private:
    SoundHandle musicHandle_;
};

}  // namespace slots
