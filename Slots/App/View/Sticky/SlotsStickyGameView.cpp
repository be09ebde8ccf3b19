#include "Slots/App/View/Sticky/SlotsStickyGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Sticky/SlotsStickySpinItemsWidget.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsStickyGameView>("SlotsStickyGameView");
}

void SlotsStickyGameView::loadUI() {
    SlotsBaseGameView::loadUI();
    featureEffectLayer->setVisible(false);
    addEdgeParticles();
}

// Adds particles at both edges of the free-spin layer, which is visible only during free spins.
void SlotsStickyGameView::addEdgeParticles() {
    const std::string path = machineResource("particle_texture.plist");
    if (!Engine::get().files().exists(path)) return;
    const Size screen = screenSize();
    for (const float x : {0.0F, screen.width})
        featureEffectLayer->add(create<ParticleEmitter>(path), 10)->setPosition(x, screen.height / 2);
}

Ref<SlotsSpinItemsWidget> SlotsStickyGameView::createSpinItemsView() {
    return create<SlotsStickySpinItemsWidget>(*this);
}

SlotsStickySpinItemsWidget& SlotsStickyGameView::reels() const {
    return static_cast<SlotsStickySpinItemsWidget&>(*spinItemsView);
}

void SlotsStickyGameView::spinCompleted(bool isTimeout) {
    SlotsBaseGameView::spinCompleted(isTimeout);
    if (isFreeSpin()) reels().playAllWildAnimation();
}

void SlotsStickyGameView::startFreeSpinSeries() {
    reels().startStickyFreeSpin();
    SlotsBaseGameView::startFreeSpinSeries();
}

void SlotsStickyGameView::freeSpinCompleted() {
    reels().stopStickyFreeSpin();
    SlotsBaseGameView::freeSpinCompleted();
}

}  // namespace slots
