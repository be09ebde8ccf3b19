#pragma once

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Adds the machine's background for large wins behind everything else. Does nothing outside a machine.
void addWinBackground(Node& page, int z);
// Creates the machine's characters for large wins, which are animated independently
// (art/library/party-show.xml). They leave room at the bones "title" and "sum". Nodes that are added there
// keep their place among the characters on every screen.
Ref<Skeleton> createWinCharacters();

}  // namespace slots
