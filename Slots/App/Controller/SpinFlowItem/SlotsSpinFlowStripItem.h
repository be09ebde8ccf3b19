#pragma once

#include <vector>

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowItem.h"

namespace slots {

// A stopping column that shows the symbols of its reel strip as they pass, the result as it lands.
class SlotsSpinFlowStripItem : public SlotsSpinFlowItem {
  public:
    // hideOnLastRow: symbols that must not stand in the lowest hidden row, where their tops would show.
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
