#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Banner for free spins won during free spins. It closes by itself or at a tap.
class SlotsCamilleRetriggerView : public PushedWidget {
  public:
    SlotsCamilleRetriggerView() { ignoresBackKey = true; }

  protected:
    void loadUI() override;
};

}  // namespace slots
