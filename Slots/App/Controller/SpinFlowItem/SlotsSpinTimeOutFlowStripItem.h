#pragma once

#include <optional>

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowItem.h"

namespace slots {

// A waiting column that shows the symbols of its reel strip while it moves.
class SlotsSpinTimeOutFlowStripItem : public SlotsSpinTimeOutFlowItem {
  protected:
    void onItemWrapped(SlotsItemSprite& item, int by) override;
    virtual int getSpinResultItemId(int row) const;

  private:
    int showingStripNum_ = 0;
};

}  // namespace slots
