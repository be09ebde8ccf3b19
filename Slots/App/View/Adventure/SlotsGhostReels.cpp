#include "Slots/App/View/Adventure/SlotsGhostReels.h"

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {
namespace {

constexpr float SPEED = 1500;  // points a second

}  // namespace

void SlotsGhostReels::init() {
    Panel::init();
    setSize(reels_.itemPanel->size());
    setPosition(reels_.itemPanel->position());
    setClipping(true);
    setCascadeOpacity(true);
    setOpacity(0);
    run(act::fadeIn(0.3));
    const auto& machine = *state().machine();
    for (int column = 1; column <= reels_.tableColumnCount; ++column) {
        for (int row = 0; row <= reels_.tableRowCount; ++row) {
            const auto symbol = add(
                create<SlotsItemSprite>(machine.getRandomElement(Engine::get().random().whole(1, 32767))));
            symbol->setPosition(reels_.getElementDefaultPostion(column, row));
            symbol->setColor(light_);
            symbols_.push_back(symbol);
        }
    }
    scheduleUpdate();
}

void SlotsGhostReels::update(double dt) {
    const float way = SPEED * static_cast<float>(dt);
    const float pitch = state().machine()->rowPitch();
    for (const auto& symbol : symbols_) {
        symbol->rush(way);
        symbol->setY(symbol->position().y - way);
        if (symbol->position().y < -pitch / 2)
            symbol->setY(symbol->position().y + pitch * static_cast<float>(reels_.tableRowCount + 1));
    }
}

void SlotsGhostReels::leave() {
    stopActions();
    run(act::sequence({act::delay(0.35), act::fadeOut(0.35), act::removeSelf()}));
}

}  // namespace slots
