#pragma once

#include <vector>

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowItem.h"

namespace slots {

// Stops a column that shows the symbols of its reel strip while it moves, and the result when it lands.
class SlotsSpinFlowStripItem : public SlotsSpinFlowItem {
  public:
    // hideOnLastRow: symbols that must not be in the last hidden row, because a part of them would be
    // visible.
    explicit SlotsSpinFlowStripItem(std::vector<int> hideOnLastRow = {})
        : hideOnLastRow_(std::move(hideOnLastRow)) {}

  protected:
    void onItemWrapped(SlotsItemSprite& item, int by) override;
    void moveToResultPosition() override;
    virtual int getSpinResultItemId(int row, bool withResult) const;

  private:
    void changeItem(SlotsItemSprite& item, int id) const;

    std::vector<int> hideOnLastRow_;
    int showingStripNum_ = 0;
};

}  // namespace slots
