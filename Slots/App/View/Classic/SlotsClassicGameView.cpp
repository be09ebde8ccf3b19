#include "Slots/App/View/Classic/SlotsClassicGameView.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Classic/SlotsClassicSpinItemsWidget.h"
#include "Slots/App/View/Classic/SlotsClassicStateManager.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsClassicGameView>("SlotsClassicGameView");
}  // namespace

Ref<SlotsSpinItemsWidget> SlotsClassicGameView::createSpinItemsView() {
    return create<SlotsClassicSpinItemsWidget>(*this);
}

// ---- free spins ------------------------------------------------------------------------------------------

// Adds the page for the choice. During free spins, the new choice replaces the remaining ones.
void SlotsClassicGameView::addFreespinStartFlow() {
    if (!classicState().isChoicePending()) return;
    workflow.addPushFlow({.name = "freeSpinSelectView", .sort = SlotsWorkflowSort::FreeSpinStart},
                         [this] { return (*SlotsGameFactory::startPage())(*this); });
}

void SlotsClassicGameView::checkFreespin() {
    const bool hasFreeSpins = state().freeSpinCount() > 0;
    if (hasFreeSpins && !isFreeSpin()) {
        playSnowEffect1();
        playSnowEffect2();
    }
    if (!hasFreeSpins && isFreeSpin()) stopSnowEffects();
    SlotsBaseGameView::checkFreespin();
}

void SlotsClassicGameView::playSnowEffect1() {
    if (!snowEffect1_) snowEffect1_ = createSnow({60, 10, 50, 10});
}

void SlotsClassicGameView::playSnowEffect2() {
    if (!snowEffect2_) snowEffect2_ = createSnow({100, 20, 90, 20});
}

void SlotsClassicGameView::stopSnowEffects() {
    for (auto* snow : {&snowEffect1_, &snowEffect2_})
        if (const auto falling = std::exchange(*snow, nullptr)) falling->remove();
}

Ref<ParticleEmitter> SlotsClassicGameView::createSnow(const FlakeSizes& flakes) {
    auto snow = ParticleSettings::snow(machineResource("Slots_particle.png"), screenSize());
    snow.speed = {50, 30};
    snow.rate = 2;
    snow.startSize = {flakes.startSize, flakes.startSizeVariance};
    snow.endSize = {flakes.endSize, flakes.endSizeVariance};
    return add(create<ParticleEmitter>(snow), SlotsWidgetZIndex::SmallEffect);
}

}  // namespace slots
