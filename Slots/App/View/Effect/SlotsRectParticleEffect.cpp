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

Spark sparkFor(Size area) {
    constexpr const char* SMALL = "Common/Particle/slotWin.plist";
    constexpr const char* BIG = "Common/Particle/slotWin_big.plist";
    const float halfPerimeter = area.width + area.height;
    if (halfPerimeter > 1000) return {BIG, 1000};
    if (halfPerimeter > 850) return {BIG, 850};
    if (halfPerimeter > 700) return {BIG, 700};
    return {SMALL, 400};
}

Ref<Node> addSparks(Node& panel, const std::vector<Point>& corners, const Spark& look) {
    constexpr int FRAME_Z = 10;
    const auto frame = panel.add(create<Node>(), FRAME_Z);
    for (const int start : {1, 3}) {
        const auto spark = frame->add(createAroundEffectParticle(look.particle));
        spark->setPosition(nth(corners, start));
        spark->run(getAroundForeverAction(corners, start, look.speed));
    }
    return frame;
}

Ref<Node> addFrameParticle(Node& panel, Rect area, std::optional<Spark> look) {
    const float right = area.x + area.width, top = area.y + area.height;
    return addSparks(panel, {{area.x, area.y}, {right, area.y}, {right, top}, {area.x, top}},
                     look.value_or(sparkFor({area.width, area.height})));
}

}  // namespace slots::SlotsRectParticleEffect
