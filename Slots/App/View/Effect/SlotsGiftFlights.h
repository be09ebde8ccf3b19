#pragma once

namespace slots {

class SlotsBaseGameView;

// Things that the player finds while playing, and that fly to the top or bottom bar.
namespace SlotsGiftFlights {

// Lets a box fall from the reels, grow in the middle of the screen and fly to the gift button.
void receiveFestivalGift(SlotsBaseGameView& view);
// Lets a star fly from the middle of the screen to the player's avatar.
void receiveLuckyStar(SlotsBaseGameView& view);

}  // namespace SlotsGiftFlights
}  // namespace slots
