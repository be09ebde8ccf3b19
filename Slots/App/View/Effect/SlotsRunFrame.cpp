#include "Slots/App/View/Effect/SlotsRunFrame.h"

#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"

namespace slots {

SlotsRunFrame::Spark SlotsRunFrame::sparkFor(Size size) {
    constexpr const char* SMALL = "Common/Particle/slotWin.plist";
    constexpr const char* BIG = "Common/Particle/slotWin_big.plist";
    const float halfWay = size.width + size.height;
    if (halfWay > 1000) return {BIG, 1000};
    if (halfWay > 850) return {BIG, 850};
    if (halfWay > 700) return {BIG, 700};
    return {SMALL, 400};
}

void SlotsRunFrame::init() {
    const auto [width, height] = area_;
    const std::vector<Point> corners{{0, 0}, {width, 0}, {width, height}, {0, height}};
    const auto [particle, speed] = sparkFor(area_);
    for (const int start : {1, 3}) {
        const auto spark = add(SlotsRectParticleEffect::createAroundEffectParticle(particle));
        spark->setPosition(nth(corners, start));
        spark->run(SlotsRectParticleEffect::getAroundForeverAction(corners, start, speed));
    }
}

}  // namespace slots
