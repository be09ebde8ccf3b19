#include "Slots/App/View/Effect/SlotsLevelGrowAnimation.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {

constexpr Chips BET_PER_PAIR = 2500;
constexpr Chips MAX_PAIRS = 5;
constexpr double LEVEL_REFRESH_SECONDS = 1.25;
const char* const GEM = "Slots_levelup_gem1.png";

float random(int from, int to) {
    return static_cast<float>(Engine::get().random().whole(from, to));
}

void flyOneLevelGrowAnimation(SlotsBaseGameView& view, Point start, Point end, int pair, bool isBig) {
    start = start + Point{random(1, 20) - 25, random(1, 50) + 25};
    const float step = 20 * static_cast<float>(pair);
    // The progress bar of the player's level is in the top bar, or in themed worlds in the bottom bar.
    const bool isAbove = end.y > screenSize().height / 2;
    const Point control1 = start + (isAbove ? Point{50, 300} : Point{-50, 0});
    const Point control2 = end + Point{200 + step, (isAbove ? -250 : 250) + step};
    const auto gem = view.add(create<Sprite>(GEM), SlotsWidgetZIndex::SmallEffect);
    gem->setPosition(start);
    gem->setVisible(false);
    gem->setScale(isBig ? 0.75F + 0.25F * static_cast<float>(Engine::get().random().real()) : 0.4F);

    const Ease ease = Ease::inOut(0.65);
    gem->run(act::sequence(
        {act::delay(0.06 * pair + (isBig ? 0 : 0.2)), act::show(),
         act::together({act::rotateTo(1.2, -60, ease),
                        act::bezierTo(1.2, control1, control2, end + Point{random(1, 40), 0}, ease)}),
         act::removeSelf()}));
}

}  // namespace

void showLevelGrowAnimation(SlotsBaseGameView& view) {
    view.run(act::sequence(
        {act::delay(LEVEL_REFRESH_SECONDS), act::call([&view] { view.control->setPlayerLevel(); })}));
    const auto start = view.bottomBar->getSpinButtonPosition();
    const auto end = view.topBar->getProgressPosition();
    if (!start || !end || !Engine::get().pictures().hasFrame(GEM)) return;
    const Chips pairs = std::clamp<Chips>(app().stateManager->getTotalBet() / BET_PER_PAIR, 1, MAX_PAIRS);
    for (int pair = 1; pair <= static_cast<int>(pairs); ++pair) {
        flyOneLevelGrowAnimation(view, *start, *end, pair, true);
        flyOneLevelGrowAnimation(view, *start, *end, pair, false);
    }
}

}  // namespace slots
