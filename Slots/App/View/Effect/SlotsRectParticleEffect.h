#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Sparks that run along the edges of a polygon.
namespace SlotsRectParticleEffect {

// An endless emitter; it leaves a trail where it is carried along.
Ref<Node> createAroundEffectParticle(const std::string& particlePath);
// Once around the corners at a constant speed (points a second), from corner number `start`, 1 = the first.
Ref<Action> getAroundOnceAction(const std::vector<Point>& corners, int start, float speed);
Ref<Action> getAroundForeverAction(const std::vector<Point>& corners, int start, float speed);

}  // namespace SlotsRectParticleEffect
}  // namespace slots
