#pragma once

namespace slots {

class SlotsBaseGameView;

// Lets gems fly from the spin button to the progress bar of the player's level, and updates the level. Higher
// bets show more gems.
void showLevelGrowAnimation(SlotsBaseGameView& view);

}  // namespace slots
