#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"

#include "engine/particles/ParticleEmitter.h"

namespace slots::SlotsRectParticleEffect {

Ref<Node> createAroundEffectParticle(const std::string& particlePath) {
    return create<ParticleEmitter>(particlePath);
}

Ref<Action> getAroundOnceAction(const std::vector<Point>& corners, int start, float speed) {
    std::vector<Ref<Action>> moves;
    const std::size_t first = static_cast<std::size_t>(start - 1);
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Point from = corners[(first + i) % corners.size()];
        const Point to = corners[(first + i + 1) % corners.size()];
        moves.push_back(act::moveTo(static_cast<double>((to - from).length() / speed), to));
    }
    return act::sequence(std::move(moves));
}

Ref<Action> getAroundForeverAction(const std::vector<Point>& corners, int start, float speed) {
    return act::forever(getAroundOnceAction(corners, start, speed));
}

}  // namespace slots::SlotsRectParticleEffect
