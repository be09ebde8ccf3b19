#include "Slots/App/View/Panda/SlotsAndyroomSpinItemsWidget.h"

#include <cmath>

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Panda/SlotsPandaItemSprite.h"

namespace slots {
namespace {

constexpr double FLIGHT_SECONDS = 1;
constexpr float FAR_AWAY = 4000;

int randomInt(int from, int to) {
    return Engine::get().random().whole(from, to);
}

// Returns a random point on the left, upper or right edge. Letters of the first two columns start in the left
// half.
Point startPosition(int column) {
    const auto [width, height] = screenSize();
    const float half = width / 2 + height;
    auto edgePosition = static_cast<float>(randomInt(1, static_cast<int>(width + 2 * height)));
    if (column <= 2 && edgePosition > half) edgePosition -= half;
    if (column > 2 && edgePosition < half) edgePosition += half;
    if (edgePosition < height) return {0, edgePosition};
    if (edgePosition < height + width) return {edgePosition - height, height};
    return {width, 2 * height + width - edgePosition};
}

// Returns an endless swing around the current value. `amplitude` is the distance between its ends. One of its
// turning points is random, so that the symbols don't swing in step.
template <class By>
Ref<Action> wobble(int amplitude, By by) {
    const auto whole = static_cast<float>(amplitude);
    const float half = whole / 2;
    const float start = static_cast<float>(randomInt(0, amplitude)) - half;
    const double time = 0.2 * std::abs(start) / whole;
    const float side = start > 0 ? 1.0F : -1.0F;
    return act::forever(act::sequence({by(time, start), by(0.1 + time, -side * half - start),
                                       by(0.2, side * whole), by(0.1 - time, -side * half)}));
}

}  // namespace

// Lets the letter tumble to its cell and grow for a moment when it lands.
SlotsFlyingLettersWidget::Flight SlotsAndyroomSpinItemsWidget::startFlight(Node& letter, int column,
                                                                           Point target) {
    const float angle = randomInt(0, 1) == 0 ? 90.0F : -90.0F;
    const auto tumble = [&letter, angle](double progress) {
        const float remainingAngle = angle * (1 - static_cast<float>(progress));
        letter.setRotation(remainingAngle);
        letter.setFlipAngles(remainingAngle, remainingAngle);
    };
    tumble(0);
    letter.setPosition(startPosition(column));
    letter.setScale(1.5F);
    const auto swell = act::sequence({act::scaleTo(0.75, 1), act::scaleTo(0.2, 1.8F), act::scaleTo(0.05, 1)});
    return {
        act::together({act::moveTo(FLIGHT_SECONDS, target), act::progress(FLIGHT_SECONDS, tumble), swell}),
        FLIGHT_SECONDS};
}

void SlotsAndyroomSpinItemsWidget::ElementShaking() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) {
        symbol.run(wobble(randomInt(1, 30) + 4, [](double t, float by) { return act::rotateBy(t, by); }));
        symbol.run(wobble(randomInt(1, 20) + 4, [](double t, float by) { return act::moveBy(t, {by, 0}); }));
    });
}

void SlotsAndyroomSpinItemsWidget::ElementFalling() {
    forVisibleItems([this](SlotsItemSprite& symbol, Cell cell) {
        symbol.stopActions();
        const auto copy =
            delegate.add(create<SlotsPandaItemSprite>(symbol.itemId), SlotsWidgetZIndex::TopBar - 50);
        copy->showChaseItem(static_cast<SlotsPandaItemSprite&>(symbol).letterColumn());
        copy->setPosition(delegate.toLocal(symbol.worldPosition()));
        copy->setScale(copy->scaleX() * delegate.tableScale());
        const float side = cell.col <= 3 ? -1.0F : 1.0F;
        const Point away{side * FAR_AWAY, FAR_AWAY * static_cast<float>(4 - cell.row) / 3};
        copy->run(act::forever(act::rotateBy(0.15, side * 90)));
        copy->run(act::progress(3, [&copy = *copy, size = copy->scaleX()](double progress) {
            copy.setScale(size * static_cast<float>(std::pow(1.07, progress * 3 / 0.15)));
        }));
        copy->run(act::sequence({act::moveBy(3, away), act::removeSelf()}));
        symbol.setVisible(false);
    });
}

}  // namespace slots
