#pragma once

#include "Common/BaseGameView.h"

namespace slots {

// A machine's own help page; empty if the machine has none. No machine opens it by default.
class SlotsGuideWidget : public BaseGameView {
  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
};

}  // namespace slots
