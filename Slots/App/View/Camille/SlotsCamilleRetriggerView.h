#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// A banner for free spins that were won in free spins. It goes by itself, or at a tap.
class SlotsCamilleRetriggerView : public PushedWidget {
  public:
    SlotsCamilleRetriggerView() { ignoresBackKey = true; }

  protected:
    void loadUI() override;
};

}  // namespace slots
