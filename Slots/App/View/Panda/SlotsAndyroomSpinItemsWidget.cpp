#include "Slots/App/View/Panda/SlotsAndyroomSpinItemsWidget.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/PassingShow.h"
#include "Slots/App/View/Panda/SlotsPandaItemSprite.h"

namespace slots {
namespace {

constexpr double FLIGHT_TIME = 1;
constexpr double HIT_TIME = 0.6;      // as in the show of the landing
constexpr float HIGHEST_THROW = 600;  // the speed at which a block leaves for a symbol at its own height
constexpr float LARGE = 2;            // a block that strikes
constexpr Point CORNER{40, -38};      // where the letter's picture has the block, from its middle
constexpr int OVER_SYMBOLS = 96;
constexpr float FAR_AWAY = 4000;
constexpr float BESIDE_TEDDY = 0.85F;  // of the screen's width: no letter crosses his face

int chance(int from, int to) {
    return Engine::get().random().whole(from, to);
}

// On the left or upper edge; the first two columns get the left half of it.
Point startOf(int column) {
    const auto [width, height] = screenSize();
    const float half = width / 2 + height;
    auto way = static_cast<float>(chance(1, static_cast<int>(width + 2 * height)));
    if (column <= 2 && way > half) way -= half;
    if (column > 2 && way < half) way += half;
    if (way < height) return {0, way};
    return {std::min(way - height, width * BESIDE_TEDDY), height};
}

// One swing through `amplitude` that ends where it began, out of a random place in it.
template <class By>
Ref<Action> wobble(int amplitude, By by) {
    const auto whole = static_cast<float>(amplitude);
    const float half = whole / 2;
    const float start = static_cast<float>(chance(0, amplitude)) - half;
    const double time = 0.2 * std::abs(start) / whole;
    const float side = start > 0 ? 1.0F : -1.0F;
    return act::forever(act::sequence({by(time, start), by(0.1 + time, -side * half - start),
                                       by(0.2, side * whole), by(0.1 - time, -side * half)}));
}

}  // namespace

// A block is thrown at its symbol, hits it, and hops into the corner that it keeps.
SlotsFlyingLettersWidget::Flight SlotsAndyroomSpinItemsWidget::startFlight(Sprite& letter, int column,
                                                                           Point target) {
    const Cell cell = *letterCell(column);
    const Point start = startOf(column);
    const Point way = target - start;
    const float lift = std::min(way.y + HIGHEST_THROW, 2 * (screenSize().height - start.y));
    const float angle = chance(0, 1) == 0 ? 270.0F : -270.0F;
    const auto fall = [&letter, start, way, lift, angle](double progress) {
        const auto u = static_cast<float>(progress);
        const float rest = angle * (1 - u);
        letter.setPosition(start + Point{way.x * u, lift * u + (way.y - lift) * u * u});
        letter.setRotation(rest);
        letter.setTurn(rest / 3, rest / 3);
        letter.setScale(1.5F + (LARGE - 1.5F) * u);
    };
    letter.setAnchor(Point{0.5F, 0.5F} +
                     Point{CORNER.x / letter.size().width, CORNER.y / letter.size().height});
    fall(0);
    addPassingShow(*itemPanel, machineResource("Spine/landing"), getElementDefaultPostion(column, cell.row),
                   OVER_SYMBOLS);

    const auto squash = act::sequence({act::scaleTo(0.05, LARGE * 1.2F, LARGE * 0.7F, Ease::out()),
                                       act::scaleTo(0.07, LARGE * 0.9F, LARGE * 1.1F),
                                       act::scaleTo(0.18, 1, Ease::sineInOut()),
                                       act::scaleTo(0.04, 1.2F, 0.8F), act::scaleTo(0.06, 1)});
    const auto hop = act::sequence({act::delay(0.05), act::jumpBy(0.25, CORNER, 64, 1), act::delay(0.1)});
    const auto tilt = act::sequence({act::rotateTo(0.15, angle / 15), act::rotateTo(0.15, 0)});
    return {act::sequence({act::progress(HIT_TIME, fall), act::call([this, cell] { strike(cell); }),
                           act::together({squash, hop, tilt})}),
            FLIGHT_TIME};
}

void SlotsAndyroomSpinItemsWidget::strike(Cell cell) {
    playSound("SlotsAudio_letter");
    item(cell)->land();
    item(cell)->shine(0.05, 0.35);
}

// The last one sets off a wave through all that are there.
void SlotsAndyroomSpinItemsWidget::letterArrived(Cell cell) {
    SlotsFlyingLettersWidget::letterArrived(cell);
    std::vector<Cell> word;
    for (int column = 1; column <= tableColumnCount; ++column) {
        if (const auto letter = letterCell(column)) word.push_back(*letter);
    }
    if (word.size() < 2 || word.back() != cell) return;
    playSound("SlotsAudio_letters");
    double delay = 0;
    for (const Cell letter : word) {
        static_cast<SlotsPandaItemSprite&>(*item(letter)).hopLetter(delay);
        item(letter)->shine(delay, 0.3);
        delay += 0.06;
    }
}

void SlotsAndyroomSpinItemsWidget::ElementShaking() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) {
        symbol.run(wobble(chance(1, 30) + 4, [](double t, float by) { return act::rotateBy(t, by); }));
        symbol.run(wobble(chance(1, 20) + 4, [](double t, float by) { return act::moveBy(t, {by, 0}); }));
    });
}

void SlotsAndyroomSpinItemsWidget::ElementFalling() {
    forVisibleItems([this](SlotsItemSprite& symbol, Cell cell) {
        symbol.stopActions();
        const auto toy =
            delegate.add(create<SlotsPandaItemSprite>(symbol.itemId), SlotsWidgetZIndex::TopBar - 50);
        toy->showLetter(static_cast<SlotsPandaItemSprite&>(symbol).letterColumn());
        toy->setPosition(delegate.toLocal(symbol.worldPosition()));
        const float side = cell.col <= 3 ? -1.0F : 1.0F;
        const Point away{side * FAR_AWAY, FAR_AWAY * static_cast<float>(4 - cell.row) / 3};
        toy->run(act::forever(act::rotateBy(0.15, side * 90)));
        toy->run(act::progress(3, [&toy = *toy, size = toy->scaleX()](double way) {
            toy.setScale(size * static_cast<float>(std::pow(1.07, way * 3 / 0.15)));
        }));
        toy->run(act::sequence({act::moveBy(3, away), act::removeSelf()}));
        symbol.setVisible(false);
    });
}

}  // namespace slots
