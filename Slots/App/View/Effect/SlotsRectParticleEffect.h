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

struct Spark {
    const char* particle;
    float speed;  // points a second
};
// The longer the way round, the larger and faster.
Spark sparkFor(Size area);
// Two sparks chase each other round a run of winning symbols, for as long as the panel holds them.
void addFrameParticle(Node& panel, Rect area);

}  // namespace SlotsRectParticleEffect
}  // namespace slots
