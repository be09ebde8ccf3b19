#pragma once

namespace slots {

class SlotsBaseGameView;

// Things that the player finds while playing and that fly onto the bars. Without a place there they stay
// away.
namespace SlotsGiftFlights {

// A box falls from the reels, opens in the middle of the screen and flies to the gift button.
void receiveFestivalGift(SlotsBaseGameView& view);
// A star flies from the middle of the screen to the player's own picture.
void receiveLuckyStar(SlotsBaseGameView& view);

}  // namespace SlotsGiftFlights
}  // namespace slots
