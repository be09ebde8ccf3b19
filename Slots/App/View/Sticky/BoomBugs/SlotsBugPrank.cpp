#include "Slots/App/View/Sticky/BoomBugs/SlotsBugPrank.h"

#include <algorithm>
#include <vector>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/PassingShow.h"
#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"

namespace slots {
namespace {

// "who" has three animations in the skeleton "prank": on its way, "-waits" and "-ends".
struct Trick {
    const char* who;
    int steps;
    float leap;           // how high it jumps
    Point beside;         // where it walks, in cells off their middles
    bool isAnywhere;      // its steps lead to any cell, not to the next one
    int duds;             // others of its kind, which fizzle out elsewhere
    float fear;           // size of the symbol that knows what will happen
    const char* arrives;  // what comes with the bang
};

constexpr Trick TRICKS[] = {
    {"fuse", 8, 0, {0.5F, 0.5F}, false, 2, 1.2F, ""},
    {"bomb", 5, 70, {}, false, 0, 1.2F, ""},
    {"aim", 4, 0, {}, true, 0, 0.7F, "dive"},
    {"mole", 4, 0, {0, -0.3F}, false, 0, 1.2F, ""},
};

constexpr double LINGERS = 0.45;  // before the last step
constexpr double FEARS = 0.45;    // before the bang
constexpr double ARRIVES = 0.25;
constexpr Color SOOT{62, 54, 74};
constexpr int OVERHEAD = 10;

int pick(int count) {
    return Engine::get().random().whole(0, count - 1);
}

class BugPrank : public Node {
  public:
    BugPrank(SlotsSpinItemsWidget& reels, Cell target, int number)
        : reels_(reels),
          target_(target),
          trick_(TRICKS[static_cast<std::size_t>(number) % std::size(TRICKS)]) {}

    void init() override {
        setPosition(screenSize().center() + config().spinItemPosition);
        constexpr double ENDS = PRANK_GOES_OFF - FEARS;
        for (int dud = 1; dud <= trick_.duds; ++dud) wander(anyCell(), ENDS - 0.3 * dud, false);
        wander(target_, ENDS, true);
        after(ENDS, [this] { frighten(); });
        after(PRANK_GOES_OFF - ARRIVES, [this] { showOnce(trick_.arrives, target_); });
        after(PRANK_GOES_OFF, [this] { goOff(); });
        run(act::sequence({act::delay(PRANK_GOES_OFF + 2), act::removeSelf()}));
    }

  private:
    Cell anyCell() const { return {pick(reels_.tableColumnCount) + 1, pick(reels_.tableRowCount) + 1}; }

    Point place(Cell cell, Point off = {}) const {
        return reels_.getElementDefaultPostion(cell.col, cell.row) +
               Point{off.x * config().columnPitch(), off.y * config().rowPitch()};
    }

    std::vector<Cell> neighbours(Cell cell) const {
        std::vector<Cell> cells;
        for (const Cell side : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}}) {
            const Cell next{cell.col + side.col, cell.row + side.row};
            if (reels_.item(next) && next.row <= reels_.tableRowCount) cells.push_back(next);
        }
        return cells;
    }

    // No cell twice.
    std::vector<Cell> wayTo(Cell end) const {
        std::vector<Cell> way{end};
        while (static_cast<int>(way.size()) <= trick_.steps) {
            std::vector<Cell> next = neighbours(way.back());
            if (trick_.isAnywhere) next = {anyCell(), anyCell(), anyCell()};
            std::erase_if(next, [&](Cell cell) { return std::ranges::find(way, cell) != way.end(); });
            if (next.empty()) break;
            way.push_back(next[static_cast<std::size_t>(pick(static_cast<int>(next.size())))]);
        }
        std::ranges::reverse(way);
        return way;
    }

    void wander(Cell end, double until, bool isReal) {
        const std::vector<Cell> way = wayTo(end);
        const auto walker = add(create<Skeleton>(machineResource("Spine/prank")), isReal ? 1 : 0);
        const auto play = [&walker = *walker, who = std::string(trick_.who)](const char* how) {
            return act::call([&walker, animation = who + how] { walker.play(animation, true); });
        };
        const double step = (until - PRANK_BEGINS - LINGERS) / static_cast<double>(way.size() - 1);
        walker->setPosition(place(way.front(), trick_.beside));
        std::vector<Ref<Action>> steps{act::delay(PRANK_BEGINS)};
        for (std::size_t i = 1; i < way.size(); ++i) {
            const bool isLast = i + 1 == way.size();
            if (isLast) steps.insert(steps.end(), {play("-waits"), act::delay(LINGERS)});
            const Point to = place(way[i], isLast ? Point{} : trick_.beside);
            const Point by = to - place(way[i - 1], trick_.beside);
            steps.insert(steps.end(), {play(""),
                                       trick_.leap > 0 ? act::jumpBy(step * 0.8, by, trick_.leap, 1)
                                                       : act::moveBy(step * 0.8, by, Ease::sineInOut()),
                                       act::call([this, cell = way[i]] { reels_.item(cell)->land(); }),
                                       act::delay(step * 0.2)});
        }
        if (isReal) {
            steps.insert(steps.end(), {play("-ends"), act::delay(FEARS)});
        } else {
            steps.push_back(act::call([this, end] { showOnce("dud", end); }));
        }
        steps.push_back(act::removeSelf());
        walker->run(act::sequence(std::move(steps)));
    }

    void showOnce(const std::string& animation, Cell cell) {
        if (!animation.empty())
            addPassingShow(*this, machineResource("Spine/prank"), place(cell), OVERHEAD, animation);
    }

    void frighten() {
        constexpr double SHIVER = 0.05;
        SlotsItemSprite& symbol = *reels_.item(target_);
        symbol.setZOrderForWin(true);
        symbol.run(act::scaleTo(FEARS, config().symbolSize * trick_.fear, Ease::sineInOut()));
        symbol.run(act::sequence(
            {act::repeat(4, act::sequence({act::rotateTo(SHIVER, 7), act::rotateTo(SHIVER, -7)})),
             act::rotateTo(SHIVER, 0)}));
    }

    bool hasLadybird(Cell cell) const {
        const int place = reels_.tableColumnCount * (cell.row - 1) + cell.col - 1;
        return std::ranges::count(stickyState().pinnedWilds, place) > 0;
    }

    // Who stood too near is black in the face for a moment; above she needs the room.
    void goOff() {
        reels_.item(target_)->setZOrderForWin(false);
        reels_.item(target_)->land();
        reels_.show->shake();
        std::vector<Cell> near = neighbours(target_);
        std::erase_if(near, [&](Cell cell) { return cell.row < target_.row || hasLadybird(cell); });
        for (const Cell cell : near) {
            reels_.item(cell)->run(
                act::sequence({act::tintTo(0.05, SOOT), act::delay(0.8), act::tintTo(0.12, WHITE)}));
            showOnce("soot", cell);
        }
    }

    SlotsSpinItemsWidget& reels_;
    const Cell target_;
    const Trick& trick_;
};

}  // namespace

Ref<Node> createBugPrank(SlotsSpinItemsWidget& reels, Cell target, int number) {
    return create<BugPrank>(reels, target, number);
}

}  // namespace slots
