#pragma once

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Adds the machine's background for large wins. Does nothing if there is none, as outside a machine.
void addWinBackground(Node& page, int z);
// Creates the machine's animated figures for large wins (art/library/party-show.xml). They leave room for a
// title and a number: nodes added to the bones "title" and "sum" keep their place among the figures on every
// screen.
Ref<Skeleton> createWinCharacters();

}  // namespace slots
