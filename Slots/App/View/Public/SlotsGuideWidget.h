#pragma once

#include "Common/BaseGameView.h"

namespace slots {

// A machine's own help page; empty when the machine has none. No room opens it by itself.
class SlotsGuideWidget : public BaseGameView {
  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
};

}  // namespace slots
