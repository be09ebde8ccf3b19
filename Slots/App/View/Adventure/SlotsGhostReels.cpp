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
    constexpr double FIRST = 0.25, FADES = 0.12;
    const auto rows = static_cast<std::size_t>(reels_.tableRowCount) + 1;
    for (std::size_t i = 0; i < symbols_.size(); ++i) {
        const double covered = FIRST + EACH_REEL * static_cast<double>(i / rows);
        symbols_[i]->run(act::sequence({act::delay(covered), act::fadeOut(FADES)}));
    }
    run(act::sequence({act::delay(FIRST + EACH_REEL * reels_.tableColumnCount + FADES), act::removeSelf()}));
}

}  // namespace slots
