#pragma once

#include <optional>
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
// Adds two sparks that chase each other around the corners, half a lap apart. Removing the returned node
// removes them.
Ref<Node> addSparks(Node& panel, const std::vector<Point>& corners, const Spark& look);
// Adds sparks around an area, by default those for its size.
Ref<Node> addFrameParticle(Node& panel, Rect area, std::optional<Spark> look = {});

}  // namespace SlotsRectParticleEffect
}  // namespace slots
