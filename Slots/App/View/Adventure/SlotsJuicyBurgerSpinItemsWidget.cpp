#include "Slots/App/View/Adventure/SlotsJuicyBurgerSpinItemsWidget.h"

#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Adventure/SlotsAdventureItemSprite.h"

namespace slots {

void SlotsJuicyBurgerSpinItemsWidget::loadUI() {
    SlotsAdventureSpinItemsWidget::loadUI();
    const Point place = featureLayout->position();
    featureLayout->remove();
    featureLayout = delegate.add(create<Node>(), SlotsWidgetZIndex::TableFg + 1);
    featureLayout->setPosition(place);
    featureLayout->setCascadeOpacity(true);
}

void SlotsJuicyBurgerSpinItemsWidget::setItemsFeatureMode() {
    forAllSymbols([this](SlotsAdventureItemSprite& symbol) { symbol.setFeatureMode(featureMode()); });
}

void SlotsJuicyBurgerSpinItemsWidget::freeSpinCompleted() {
    SlotsAdventureSpinItemsWidget::freeSpinCompleted();
    setItemsFeatureMode();
}

void SlotsJuicyBurgerSpinItemsWidget::burnItemsByBlue() {
    spinWorkflow.removeAllFlows();
    showAllItems(false);
    showBufferItems(false);
    itemPanel->setOpacity(255);
}

void SlotsJuicyBurgerSpinItemsWidget::showEggBecomeCold() {
    SlotsAdventureSpinItemsWidget::showEggBecomeCold();
    playSound("SlotsAudio_wild_ice");
}

// The claws have frozen them already.
void SlotsJuicyBurgerSpinItemsWidget::freezeColumn(int column) {
    for (int row = 1; row <= tableRowCount; ++row) layWild({column, row});
}

void SlotsJuicyBurgerSpinItemsWidget::bringEgg(SlotsAdventureItemSprite& egg, Cell) {
    egg.showScriptAnimationOnce();
}

}  // namespace slots
