#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkSpinItemsWidget.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkGameView.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkItemSprite.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr double CORES_ARE_KNOWN = 0.35;  // seconds after the dragon has taken off

}  // namespace

Ref<SlotsAdventureItemSprite> SlotsCyberpunkSpinItemsWidget::createSymbol(int id) {
    return create<SlotsCyberpunkItemSprite>(id, featureMode());
}

void SlotsCyberpunkSpinItemsWidget::showEgg(SlotsAdventureItemSprite& egg, int order) {
    egg.setVisible(false);
    egg.run(act::sequence({act::delay(throwTime(order) - CORES_ARE_KNOWN),
                           act::call([this, &egg, order] { hurl(egg, order); })}));
}

// The more have struck already, the harder the city shakes; current leaps from one to the next.
void SlotsCyberpunkSpinItemsWidget::strike(SlotsAdventureItemSprite& egg, int order) {
    egg.showScriptAnimationOnce();
    static_cast<SlotsCyberpunkGameView&>(delegate).shackMainWidget(std::min(order + 1, 3));
    playSound("SlotsAudio_wild");
    if (order > 0) showCurrent(lastStrike_, egg.position());
    lastStrike_ = egg.position();
}

void SlotsCyberpunkSpinItemsWidget::showCurrent(Point from, Point to) {
    const Point way = to - from;
    const auto current = featureLayout->add(create<Sprite>("flight_spark.png"), -1);
    const float length = std::hypot(way.x, way.y) / (current->size().width - 14);
    current->setPosition((from + to) * 0.5F);
    current->setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    current->setScale(length, 1);
    current->setBlend(Blend::Add);
    const auto flip = [&](float side) { return act::scaleTo(0, length, side * 2.2F); };
    current->run(act::forever(act::sequence({flip(1), act::delay(0.07), flip(-1), act::delay(0.05)})));
    current->run(act::sequence({act::delay(1.3), act::fadeOut(0.2), act::removeSelf()}));
}

void SlotsCyberpunkSpinItemsWidget::showBlueFlight() {
    constexpr Color ICE{215, 240, 255};
    SlotsDragonSpinItemsWidget::showBlueFlight();
    showGhosts(BOARD_FADES + 0.2, ICE);
}

void SlotsCyberpunkSpinItemsWidget::burnItemsByBlue() {
    fadeReels(burningTime(), [this] { hideItems(); });
}

void SlotsCyberpunkSpinItemsWidget::freezeColumn(int column) {
    SlotsDragonSpinItemsWidget::freezeColumn(column);
    showLightning(column);
}

void SlotsCyberpunkSpinItemsWidget::showLightning(int column) {
    constexpr int MIDDLE_ROW = 2;
    const Point place = getElementDefaultPostion(column, MIDDLE_ROW);
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(featureLayout);
    player.showScriptEffect(machineResource("animation9_lightning"), place.x, place.y, 0, 0);
    playSound("SlotsAudio_wild");
}

}  // namespace slots
