#include "Slots/App/View/Adventure/SlotsDuel.h"

#include <algorithm>

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "engine/skeleton/Skeleton.h"

namespace slots::SlotsDuel {
namespace {
constexpr const char* ARENA = "Spine/arena";
constexpr const char* FIGHTERS = "Spine/skeleton";
}  // namespace

void foresee() {
    for (const char* skeleton : {ARENA, FIGHTERS})
        Engine::get().pictures().expect(machineResource(skeleton), engine::Need::Coming);
}

void fit(Node& place, float scale) {
    constexpr float DRAWN_FOR = 1136;
    place.setScale(scale * std::min(1.0F, screenSize().width / DRAWN_FOR));
}

Ref<Skeleton> addArena(Node& place) {
    return place.add(create<Skeleton>(machineResource(ARENA)));
}

Ref<Skeleton> addFighters(Node& place) {
    const auto fighters = place.add(create<Skeleton>(machineResource(FIGHTERS)));
    fighters->setY(-50);  // they are drawn that much above their node
    place.setCascadeOpacity(true);
    return fighters;
}

}  // namespace slots::SlotsDuel
