#include "Slots/App/View/FiveDragon/SlotsFiveDragonShowAllWinFlow.h"

#include <algorithm>
#include <array>

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonStateManager.h"

namespace slots {
namespace {

// Places on the badge, from its middle.
constexpr float NUMBER_BELOW = 10;
constexpr float SIGN_ENDS_AT = -5, SIGN_ENDS_AT_BEFORE_TWO_DIGITS = -20;

constexpr std::array DRAWN{2, 3, 5, 7, 10, 20, 40};

std::string numberPicture(int ratio) {
    const bool isDrawn = std::ranges::find(DRAWN, ratio) != DRAWN.end();
    return "Slots_allwin_" + std::to_string(isDrawn ? ratio : DRAWN.front()) + ".png";
}

// ---- the lots, within the step's delay of two seconds -----------------------------------------------------

constexpr Point BADGES{-94, 184};  // where they hang, from the middle of the right edge
constexpr std::array<Point, 3> HANG{{{-36, -36}, {36, -36}, {0, 38}}};
constexpr float LOTS_APART = 215;
constexpr float LOT = 1.4F, CHOSEN_LOT = 1.9F;
constexpr Color WAITING{150, 140, 170};
constexpr double LOT_FLIES = 0.35;
constexpr std::array LIT_AT{0.5, 0.62, 0.75, 0.9, 1.07, 1.27, 1.5};  // one after the other, slower and slower
constexpr double GATHERED_AT = 1.75;

// Those of the player's door that are drawn.
std::vector<int> multipliersOfDoor(const std::string& door) {
    std::vector<int> found;
    for (const int ratio : DRAWN)
        if (Engine::get().pictures().hasFrame(door + std::to_string(ratio) + ".png")) found.push_back(ratio);
    return found;
}

// The light ends on the lot that counts; the others leave it the place.
Ref<Action> drawLot(size_t itsTurn, size_t lots, bool isChosen, Point middle) {
    std::vector steps{act::delay(LOT_FLIES), act::tintTo(LIT_AT[0] - LOT_FLIES, WAITING)};
    for (size_t turn = 0; turn < LIT_AT.size(); ++turn) {
        const bool isLast = turn + 1 == LIT_AT.size();
        const double time = (isLast ? GATHERED_AT : LIT_AT[turn + 1]) - LIT_AT[turn];
        if (turn % lots != itsTurn) {
            steps.push_back(act::delay(time));
            continue;
        }
        steps.push_back(act::together({act::tintTo(0.02, WHITE), act::scaleTo(0.06, CHOSEN_LOT)}));
        steps.push_back(act::delay(time - (isLast ? 0.06 : 0.11)));
        if (!isLast) steps.push_back(act::together({act::tintTo(0.05, WAITING), act::scaleTo(0.05, LOT)}));
    }
    steps.push_back(isChosen ? act::together({act::moveTo(0.2, middle, Ease::out()),
                                              act::scaleTo(0.2, CHOSEN_LOT * 1.3F, Ease::backOut())})
                             : act::together({act::moveBy(0.2, {0, -90}, Ease::in()), act::scaleTo(0.2, 0)}));
    return act::sequence(std::move(steps));
}

}  // namespace

SlotsFiveDragonShowAllWinFlow::SlotsFiveDragonShowAllWinFlow(int ratio) : ratio_(ratio) {
    name = "FiveDragonAllWin";
    flowSort = SlotsWorkflowSort::FlyWinNumber - 1;
}

void SlotsFiveDragonShowAllWinFlow::update(double dt) {
    if (!lots_ && !panel_) drawLots();
    delayTime -= dt;
    if (delayTime <= 0 && !panel_) startFlow();
}

void SlotsFiveDragonShowAllWinFlow::drawLots() {
    lots_ = delegate->add(create<Panel>(screenSize()), SlotsWidgetZIndex::SmallEffect);
    const int mode = static_cast<const SlotsFiveDragonStateManager&>(state()).freeGamesMode();
    const std::string door = "Slots_lot" + std::to_string(mode) + "_";
    const std::vector<int> ratios = multipliersOfDoor(door);
    const auto chosen = static_cast<size_t>(std::ranges::find(ratios, ratio_) - ratios.begin());
    if (chosen == ratios.size()) return;
    const Point middle = screenSize().center();
    for (size_t i = 0; i < ratios.size(); ++i) {
        const auto lot = lots_->add(create<Sprite>(door + std::to_string(ratios[i]) + ".png"));
        const float aside = static_cast<float>(i) - static_cast<float>(ratios.size() - 1) / 2;
        lot->setPosition(Point{screenSize().width, middle.y} + BADGES + HANG[i % HANG.size()]);
        lot->setScale(0.74F);
        lot->run(act::moveTo(LOT_FLIES, middle + Point{aside * LOTS_APART, 0}, Ease::out()));
        lot->run(act::sequence(  // large only when none is in another's way
            {act::delay(LOT_FLIES * 0.5), act::scaleTo(LOT_FLIES * 0.5, LOT, Ease::out())}));
        const size_t last = (LIT_AT.size() - 1) % ratios.size();
        const size_t itsTurn = (last + i + ratios.size() - chosen) % ratios.size();
        lot->run(drawLot(itsTurn, ratios.size(), i == chosen, middle));
    }
    for (const double at : LIT_AT) lots_->after(at, [] { playSound("SlotsAudio_tournament_tick"); });
}

void SlotsFiveDragonShowAllWinFlow::startFlow() {
    lots_->run(act::sequence({act::delay(0.15), act::removeSelf()}));  // until the badge hides them
    panel_ = delegate->add(create<Panel>(screenSize()), SlotsWidgetZIndex::SmallEffect);
    const auto badge = panel_->add(createBadge());
    badge->setPosition(screenSize().center());
    badge->setScale(0);
    badge->run(
        act::sequence({act::scaleTo(0.3, 1.5F), act::scaleTo(0.1, 1), act::delay(1.1), act::call([this] {
                           cleanup();
                           isOver = true;
                       })}));
}

Ref<Node> SlotsFiveDragonShowAllWinFlow::createBadge() const {
    auto badge = create<Sprite>("Slots_allwin_bg.png");
    const Point middle = badge->size().center();
    const auto words = badge->add(create<Sprite>("Slots_allwin.png"));
    words->setAnchor(0.5F, 0);
    words->setPosition(middle);

    const auto sign = badge->add(create<Sprite>("Slots_allwin__x.png"));
    sign->setAnchor(1, 1);
    sign->setPosition(middle +
                      Point{ratio_ >= 10 ? SIGN_ENDS_AT_BEFORE_TWO_DIGITS : SIGN_ENDS_AT, -NUMBER_BELOW});
    const auto number = badge->add(create<Sprite>(numberPicture(ratio_)));
    number->setAnchor(0, 0.5F);
    number->setPosition(sign->position() - Point{0, sign->size().height / 2});
    return badge;
}

void SlotsFiveDragonShowAllWinFlow::cleanup() {
    for (const auto& shown : {lots_, panel_})
        if (shown) shown->remove();
}

}  // namespace slots
