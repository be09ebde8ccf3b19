#pragma once

#include <optional>
#include <string>

#include "Common/BaseGameView.h"

namespace slots {

class SlotsBaseGameView;
class SlotsFlowPushEffectItem;

// Base class of pop-ups and pages. If a step of the result queue shows the widget, the step sets flowItem,
// and closeView() ends the step.
class PushedWidget : public BaseGameView {
  public:
    // By default, consumes the back key, which would leave the machine otherwise. Pages that the back key
    // closes call onBackKey() themselves.
    void init() override;
    void onEnter() override;
    void onExit() override;

    Weak<SlotsFlowPushEffectItem> flowItem;  // set after init() and before onEnter()

  protected:
    // Closes the widget, and ends the step of flowItem, if there is one.
    void closeView();
    // Returns the machine screen, or null without flowItem.
    SlotsBaseGameView* gameView() const;

    // Sounds that start when the page enters. Its exit stops them.
    std::optional<std::string> music;  // "": silence; no value: the current music goes on
    std::string sound;                 // played once

    bool ignoresBackKey = false;  // if true, the back key leaves the machine

  private:
    SoundHandle musicHandle_;
};

}  // namespace slots
