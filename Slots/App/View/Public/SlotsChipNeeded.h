#pragma once

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// Not enough chips for a bet: shows both amounts and the way to the store.
class SlotsChipNeeded : public PushedWidget {
  public:
    SlotsChipNeeded(Chips myChips, Chips neededChips) : myChips_(myChips), needChips_(neededChips) {}

  protected:
    std::string getWidgetJsonName() const override { return "Slots/tournament/ChipsNeededWidget"; }
    void loadUI() override;

  private:
    void fillTexts();
    void onGetChips();

    const Chips myChips_, needChips_;
    ScopedSpriteSheet sheet_;  // the lobby lacks it
};

}  // namespace slots
