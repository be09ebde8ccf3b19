#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Sparks that run along the edges of a polygon.
namespace SlotsRectParticleEffect {

// Creates an endless emitter, which leaves a trail when it is moved.
Ref<Node> createAroundEffectParticle(const std::string& particlePath);
// Runs once around the corners at a constant speed in points per second, from corner number `start` on. The
// first corner is 1.
Ref<Action> getAroundOnceAction(const std::vector<Point>& corners, int start, float speed);
Ref<Action> getAroundForeverAction(const std::vector<Point>& corners, int start, float speed);

struct Spark {
    const char* particle;
    float speed;  // points per second
};
// Returns the spark for an area. Larger areas get larger and faster sparks.
Spark sparkFor(Size area);
// Adds two sparks that chase each other around a run of winning symbols, until the panel removes them.
void addFrameParticle(Node& panel, Rect area);

}  // namespace SlotsRectParticleEffect
}  // namespace slots
