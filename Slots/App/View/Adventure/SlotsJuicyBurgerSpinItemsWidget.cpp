#include "Slots/App/View/Adventure/SlotsJuicyBurgerSpinItemsWidget.h"

#include <cmath>

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkItemSprite.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"

namespace slots {

Ref<SlotsAdventureItemSprite> SlotsJuicyBurgerSpinItemsWidget::createSymbol(int id) {
    return create<SlotsCyberpunkItemSprite>(id, featureMode());
}

void SlotsJuicyBurgerSpinItemsWidget::loadUI() {
    SlotsAdventureSpinItemsWidget::loadUI();
    raiseWilds();
}

void SlotsJuicyBurgerSpinItemsWidget::setItemsFeatureMode() {
    forAllSymbols([this](SlotsAdventureItemSprite& symbol) { symbol.setFeatureMode(featureMode()); });
}

void SlotsJuicyBurgerSpinItemsWidget::freeSpinCompleted() {
    SlotsAdventureSpinItemsWidget::freeSpinCompleted();
    setItemsFeatureMode();
}

void SlotsJuicyBurgerSpinItemsWidget::burnItemsByBlue() {
    constexpr Color ICE{190, 235, 255};
    hideItems();
    showGhosts(0, ICE);
}

void SlotsJuicyBurgerSpinItemsWidget::turnOverFire() {
    constexpr Color FIRE{255, 225, 200};
    if (isAwaitingFire()) showGhosts(0, FIRE);
}

// It leaps where it lies, and hisses each time that it falls back onto the grill.
void SlotsJuicyBurgerSpinItemsWidget::showEgg(SlotsAdventureItemSprite& egg, int) {
    const auto hiss = [this, place = egg.position()] { steam(place); };
    egg.showScriptAnimationOnce();
    egg.run(act::sequence({act::jumpBy(0.42, {}, 84, 1), act::call(hiss), act::jumpBy(0.3, {}, 44, 1),
                           act::call(hiss), act::jumpBy(0.18, {}, 16, 1)}));
}

void SlotsJuicyBurgerSpinItemsWidget::steam(Point from) {
    constexpr int PUFFS = 5;
    constexpr double RISES = 0.9;
    playSound("SlotsAudio_wild");
    for (int i = 0; i < PUFFS; ++i) {
        const float side = static_cast<float>(i - PUFFS / 2);
        const auto puff = featureLayout->add(create<Sprite>("burger_steam.png"), -1);
        puff->setPosition(from + Point{side * 36, 0});
        puff->setScale(0.4F);
        puff->run(act::scaleTo(RISES, 1.3F, Ease::out()));
        puff->run(act::moveBy(RISES, {side * 24, 150 - std::abs(side) * 24}, Ease::out()));
        puff->run(act::sequence({act::delay(0.25), act::fadeOut(RISES - 0.25), act::removeSelf()}));
    }
}

}  // namespace slots
