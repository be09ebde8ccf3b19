#pragma once

#include "Slots/App/View/Base/PushedWidget.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// The page for a player who has too few chips for a bet or an entry fee. Shows the player's chips, the chips
// needed, and a button to the store.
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
    ScopedSpriteSheet sheet_;  // not loaded in the lobby
};

}  // namespace slots
