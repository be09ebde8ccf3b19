// Tests of free spins with a placed wild, from the trigger to the end page.
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "tests/app/MachinePlaythrough.h"

namespace app {
namespace {

struct Scenario {
    const char* name;
    int freeSpins;                     // played in total
    int wilds;                         // placed in total
    std::vector<int> retriggers = {};  // free spins, from 1, that win further ones
    int refusedWild = 0;               // counted from 1; 0 for none
    int lostWild = 0;                  // wild whose response is lost
    int lostSpin = 0;
};

class CamilleTest : public MachinePlaythroughTest, public testing::WithParamInterface<Scenario> {
  protected:
    CamilleTest() : MachinePlaythroughTest("slotCamille") { game.play(3); }

    bool isPageOpen(const std::string& page) {
        return stateReport(game)["popups"].dump().find(page) != std::string::npos;
    }

    // Drags the wild to the first reel, which refuses it, and then to the middle of the reels.
    void placeWild() {
        if (!isOpen("wild")) {  // the earlier choice is still in place
            if (isOpen("ok")) step("tap @ok");
            return;
        }
        for (const int column : {1, 3}) {
            const auto node = findNode("wild");
            const auto reels = slots::state().gameView.lock()->size().center();
            const auto from = node->worldPosition();
            step(fmt::format("drag {} {} {} {} 0.3", from.x, from.y, reels.x - 50 + 152.0F * (column - 3),
                             reels.y));
            game.play(0.6);
            EXPECT_EQ(findNode("ok")->visible(), column > 1);
        }
        ++wilds_;
        if (wilds_ == GetParam().refusedWild) step("fault refused setwild");
        if (wilds_ == GetParam().lostWild) return dragWildWhileSending();
        step("tap @ok");
    }

    // Confirms the position while a second finger drags the wild further. The first response is lost.
    void dragWildWhileSending() {
        constexpr engine::FingerId SECOND_FINGER = 1;
        auto& director = game.engine().director();
        const auto wild = findNode("wild");
        const engine::Point place = wild->worldPosition();
        const engine::Point nextReel = place + engine::Point{152, 0};
        director.pointerDown(place, SECOND_FINGER);
        director.pointerMove(nextReel, SECOND_FINGER);
        step("fault lost setwild");
        step("tap @ok");
        director.pointerUp(nextReel, SECOND_FINGER);
        game.play(1);
        EXPECT_EQ(wild->worldPosition(), place) << "the wild must be at the position known to the server";
    }

    engine::Ref<engine::Node> findNode(const char* name) {
        return slots::state().gameView.lock()->findByName(name);
    }

    void onFreeSpinStarted() {
        ++freeSpins_;
        game.play(0.5);  // until the server has decided the result of this spin
        if (freeSpins_ + 1 == GetParam().lostSpin) step("fault lost spin");
        const bool wins = std::ranges::count(GetParam().retriggers, freeSpins_ + 1) > 0;
        step(wins ? "force freespin" : "force win");
    }

    int wilds_ = 0, freeSpins_ = 0;
};

TEST_P(CamilleTest, ShowsOneEndPageAndPaysItsWin) {
    step("force freespin");
    step("tap @spin");
    game.play(0.5);
    const auto before = stateReport(game)["chips"].get<slots::Chips>();
    freeSpins_ = -1;  // the paid spin is not counted
    onFreeSpinStarted();

    int endPages = 0;
    bool wasSpinning = true, wasEnd = false;
    slots::Chips won = 0;
    for (int tick = 0; tick < 8000; ++tick) {
        game.play(0.1);
        const auto now = stateReport(game);
        const bool isSpinning = now["spinning"] == true;
        if (isSpinning && !wasSpinning) onFreeSpinStarted();
        wasSpinning = isSpinning;
        if (isPageOpen("SlotsCamilleFreeSpinEnterView")) placeWild();
        if (isOpen("letter3")) step("tap @letter3");
        const bool isEnd = isPageOpen("SlotsFarmFreeSpinEndWidget");
        endPages += isEnd && !wasEnd;
        wasEnd = isEnd;
        if (isEnd) won = now["win"].get<slots::Chips>();
        for (const char* button : {"back", "rateClose"})
            if (isOpen(button)) step(std::string("tap @") + button);
        const auto isOver = [&] {
            const auto state = stateReport(game);
            return state["canPlay"] == true && state["popups"].empty() && isOpen("spin");
        };
        if (!isOver()) continue;
        game.play(1);  // until the pending free spins are known after the re-entry
        if (isOver()) break;
    }
    game.play(5);
    const auto after = stateReport(game);
    EXPECT_EQ(freeSpins_, GetParam().freeSpins);
    EXPECT_EQ(wilds_, GetParam().wilds);
    EXPECT_EQ(endPages, GetParam().freeSpins > 0 ? 1 : 0);
    EXPECT_EQ(after["chips"], after["shownChips"]);
    if (endPages > 0) {
        EXPECT_EQ(after["chips"].get<slots::Chips>(), before + won);
    }

    step("force none");
    step("tap @spin");
    game.play(1);
    EXPECT_EQ(stateReport(game)["spinning"], true) << stateReport(game).dump();
}

const Scenario scenarios[] = {
    {"plain", 6, 1},
    {"twoRetriggersInARow", 30, 3, {2, 3}},
    {"retriggerOnTheLastSpin", 18, 2, {6}},
    {"wildRefused", 6, 2, {}, 1},
    {"laterWildRefused", 18, 3, {1}, 2},
    {"wildResponseLost", 6, 1, {}, 0, 1},
    {"lastSpinResponseLost", 18, 2, {1}, 0, 0, 12},
};

INSTANTIATE_TEST_SUITE_P(Scenarios, CamilleTest, testing::ValuesIn(scenarios),
                         [](const auto& scenario) { return std::string(scenario.param.name); });

}  // namespace
}  // namespace app
