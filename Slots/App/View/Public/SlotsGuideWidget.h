#pragma once

#include "Common/BaseGameView.h"

namespace slots {

// The machine's help page. No machine opens it.
class SlotsGuideWidget : public BaseGameView {
  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
};

}  // namespace slots
