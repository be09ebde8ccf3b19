#pragma once

#include <string>

#include "Slots/App/View/Base/PushedWidget.h"
#include "Slots/App/View/Effect/SlotsWinCelebration.h"

namespace slots {

// A win celebration as a step of the result queue.
class SlotsCelebrationWidget : public PushedWidget {
  protected:
    // `look` must outlive the widget. `openingSound` plays once.
    SlotsCelebrationWidget(const SlotsWinLook& look, std::string openingSound, Chips win)
        : look_(look), winValue_(win) {
        sound = std::move(openingSound);
        ignoresBackKey = true;
    }
    void loadUI() override;

  private:
    const SlotsWinLook& look_;
    const Chips winValue_;
};

}  // namespace slots
