#pragma once

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// The machine's world, in which a great win is counted: to lie behind everything. Nothing outside a machine.
void addWinBackground(Node& page, int z);
// Its hero, his company and his treasure, who live by themselves (art/library/party-show.xml). What belongs
// to the win is added to them, and keeps its place among them on every screen; on "title" and "sum" they
// leave room.
Ref<Skeleton> createWinCharacters();

}  // namespace slots
