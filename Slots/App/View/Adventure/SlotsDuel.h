#pragma once

#include "Common/Prelude.h"

namespace engine {
class Skeleton;
}

// What is seen when the red and the blue one fight. Each stands round the origin of its place.
namespace slots::SlotsDuel {

// Has their pictures read ahead: they are large, and whoever enters finds them fighting.
void foresee();
// Narrow screens see both of them whole: all that belongs to the duel shrinks as one.
void fit(Node& place, float scale = 1);
// The hot and the cold half of the screen, and what flies between them.
Ref<Skeleton> addArena(Node& place);
// Their animation says whether one of them is seen, or both.
Ref<Skeleton> addFighters(Node& place);

}  // namespace slots::SlotsDuel
