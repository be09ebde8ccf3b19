#include "Slots/App/View/RoseQueen/SlotsJapanSpinItemsWidget.h"

#include <utility>

namespace slots {
namespace {

constexpr Point BADGE_OFFSET{50, 6};
constexpr int MIDDLE_ROW = 2;  // the symbol in this row shows a wild that fills the column
constexpr float BOB_HEIGHT = 20;

}  // namespace

void SlotsJapanSpinItemsWidget::initFreespinWildEff() {
    SlotsRoseQueenSpinItemsWidget::initFreespinWildEff();
    for (const auto& badge : freespinWildEffImgView) badge->setPosition(badge->position() + BADGE_OFFSET);
}

// Lets the wilds bob three times, each time faster, with neighbours in opposite directions.
void SlotsJapanSpinItemsWidget::runJapanWildEffect() {
    constexpr std::pair<double, int> BOBS[] = {{0.15, 1}, {0.12, -1}, {0.08, 1}};
    for (int column = 1; column <= tableColumnCount; ++column) {
        const float up = column % 2 == 0 ? BOB_HEIGHT : -BOB_HEIGHT;
        std::vector<Ref<Action>> steps;
        for (const auto& [seconds, direction] : BOBS) {
            const Point there{0, up * static_cast<float>(direction)};
            steps.push_back(act::moveBy(seconds, there, Ease::expoOut()));
            steps.push_back(act::moveBy(seconds, Point{} - there, Ease::expoIn()));
        }
        if (const auto wild = item({column, MIDDLE_ROW})) wild->run(act::sequence(std::move(steps)));
    }
}

}  // namespace slots
