#pragma once

#include <optional>
#include <string>

#include "Common/BaseGameView.h"

namespace slots {

class SlotsBaseGameView;
class SlotsFlowPushEffectItem;

// A pop-up or page that a step of the result queue shows. The step creates it, sets flowItem and places it;
// the widget ends the step with closeView(). Pages of bonus games have no flowItem, but an exit callback.
class PushedWidget : public BaseGameView {
  public:
    // Consumes the back key, which would leave the machine otherwise. Pages that the back key closes call
    // onBackKey() themselves.
    void init() override;
    void onEnter() override;
    void onExit() override;

    Weak<SlotsFlowPushEffectItem> flowItem;  // set after init() and before onEnter()

  protected:
    // Closes the widget, and ends the step of flowItem, if there is one.
    void closeView();
    // Returns the machine screen, or null without flowItem.
    SlotsBaseGameView* gameView() const;

    // Sounds that play from the page's entry to its exit.
    std::optional<std::string> music;  // "": silence; no value: the current music goes on
    std::string sound;                 // played once

    bool ignoresBackKey = false;  // if true, the back key leaves the machine

  private:
    SoundHandle musicHandle_;
};

}  // namespace slots
