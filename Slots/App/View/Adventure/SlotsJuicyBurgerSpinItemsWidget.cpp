#include "Slots/App/View/Adventure/SlotsJuicyBurgerSpinItemsWidget.h"

#include <array>
#include <cmath>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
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
    forAllSymbols([](SlotsAdventureItemSprite& symbol) { symbol.setFeatureMode(featureMode()); });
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
    constexpr Color FIRE{170, 120, 100};  // dim, for what is stacked before them
    if (isAwaitingFire()) showGhosts(0, FIRE);
}

// It is made where it lies, each free spin in another way.
void SlotsJuicyBurgerSpinItemsWidget::showEgg(SlotsAdventureItemSprite& egg, int order) {
    constexpr double READY = 1.66;
    constexpr std::array SOUNDS{"SlotsAudio_stack", "SlotsAudio_serve", "SlotsAudio_flip",
                                "SlotsAudio_whirl"};
    const auto way = static_cast<std::size_t>(state().freeSpinsPlayed()) % SOUNDS.size();
    egg.showScriptAnimationOnce(static_cast<int>(way) + 1);
    egg.run(act::sequence({act::delay(READY), act::call([this, place = egg.position()] { steam(place); })}));
    if (order == 0) playSound(SOUNDS[way]);
}

void SlotsJuicyBurgerSpinItemsWidget::steam(Point from) {
    constexpr int PUFFS = 5;
    constexpr double RISES = 0.9;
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
