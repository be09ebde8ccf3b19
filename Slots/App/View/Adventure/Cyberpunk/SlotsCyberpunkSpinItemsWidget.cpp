#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkItemSprite.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
Ref<SlotsAdventureItemSprite> SlotsCyberpunkSpinItemsWidget::createSymbol(int id) {
    return create<SlotsCyberpunkItemSprite>(id, featureMode());
}

void SlotsCyberpunkSpinItemsWidget::burnItemsByBlue() {
    fadeReels(burnSeconds(), [this] { hideItems(); });
}

void SlotsCyberpunkSpinItemsWidget::freezeColumn(int column) {
    SlotsDragonSpinItemsWidget::freezeColumn(column);
    showLightning(column);
}

void SlotsCyberpunkSpinItemsWidget::showLightning(int column) {
    constexpr int MIDDLE_ROW = 2;
    const Point place = getElementDefaultPosition(column, MIDDLE_ROW);
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(featureLayout);
    player.showScriptEffect(machineResource("animation9_lightning"), place.x, place.y, 0, 0);
    playSound("SlotsAudio_wild");
}

}  // namespace slots
