#pragma once

namespace slots {

class SlotsBaseGameView;

// Gems that fly from the spin button to the level bar with every paid spin: the more, the higher the bet.
void showLevelGrowAnimation(SlotsBaseGameView& view);

}  // namespace slots
