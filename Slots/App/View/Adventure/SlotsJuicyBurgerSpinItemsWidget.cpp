#include "Slots/App/View/Adventure/SlotsJuicyBurgerSpinItemsWidget.h"

#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkItemSprite.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"

namespace slots {

Ref<SlotsAdventureItemSprite> SlotsJuicyBurgerSpinItemsWidget::createSymbol(int id) {
    return create<SlotsCyberpunkItemSprite>(id, featureMode());
}

void SlotsJuicyBurgerSpinItemsWidget::loadUI() {
    SlotsAdventureSpinItemsWidget::loadUI();
    const Point place = featureLayout->position();
    featureLayout->remove();
    featureLayout = delegate.add(create<Node>(), SlotsWidgetZIndex::TableFg + 1);
    // Outside the table layer, it must shrink with it on tablets.
    const Point middle = screenSize().center();
    featureLayout->setScale(delegate.tableScale());
    featureLayout->setPosition(middle + (place - middle) * delegate.tableScale());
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
    hideItems();
}

}  // namespace slots
