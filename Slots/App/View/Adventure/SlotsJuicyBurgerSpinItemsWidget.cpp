#include "Slots/App/View/Adventure/SlotsJuicyBurgerSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkItemSprite.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"

namespace slots {

Ref<SlotsAdventureItemSprite> SlotsJuicyBurgerSpinItemsWidget::createSymbol(int id) {
    return create<SlotsCyberpunkItemSprite>(id, featureMode());
}

void SlotsJuicyBurgerSpinItemsWidget::loadUI() {
    SlotsAdventureSpinItemsWidget::loadUI();
    moveWildsToFront();
}

void SlotsJuicyBurgerSpinItemsWidget::setItemsFeatureMode() {
    forEachSymbol([](SlotsAdventureItemSprite& symbol) { symbol.setFeatureMode(featureMode()); });
}

void SlotsJuicyBurgerSpinItemsWidget::freeSpinCompleted() {
    SlotsAdventureSpinItemsWidget::freeSpinCompleted();
    setItemsFeatureMode();
}

}  // namespace slots
