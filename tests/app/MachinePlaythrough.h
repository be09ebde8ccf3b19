#pragma once

#include <gtest/gtest.h>

#include <iostream>
#include <set>
#include <string>
#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "engine/widgets/Label.h"
#include "host/session/PlayerSettings.h"
#include "tests/app/ScriptSteps.h"

namespace app {

// Fixture that plays a machine and taps through all pages that need an answer.
struct MachinePlaythroughTest : testing::Test {
    explicit MachinePlaythroughTest(const std::string& room = "")
        : MachinePlaythroughTest(headlessOptions(room)) {}
    explicit MachinePlaythroughTest(const Options& options) : game(options, true) {
        engine::Log::reset();
        game.play(5);
    }

    void step(const std::string& line) { script.step(line); }

    bool isOpen(const std::string& name) { return findTappableByName(game, name) != nullptr; }

    // Records the nodes of the machine screen itself, to tell them from those of later pages.
    void recordScreenNodes() {
        for (const auto& node : findNamedTappable(game)) screenNodes.insert(node->name());
    }

    // Taps through all pages until the next spin can start.
    void playUntilIdle() {
        for (int second = 0; second < 600; ++second) {
            const auto state = stateReport(game);
            for (const auto& popup : state["popups"]) seenPopups.insert(popup.get<std::string>());
            if (isOpen("highRollerTip")) step("tap @highRollerTip");
            const auto& series = slots::state().freeSpins();
            EXPECT_FALSE(series && series->isOnScreen() && isOpen("betUp"))
                << "the bet cannot be changed during free spins";
            expectFreeSpinsShown();
            EXPECT_LE(state["shownChips"], state["chips"]);
            if (state["canPlay"] == true && state["popups"].empty()) {
                // Until the chips are counted up, and on the farm until the plant beside the reels has grown.
                game.play(idleSeconds);
                const auto atRest = stateReport(game);
                if (atRest["canPlay"] == false) continue;
                EXPECT_EQ(atRest["shownChips"], atRest["chips"]);
                // The taps may have turned the music off in the settings.
                const bool wantsMusic = host::PlayerSettings::sharedInstance().getMusicOn();
                EXPECT_TRUE(hasNoPictures || !wantsMusic || atRest["music"]);
                const auto view = slots::state().gameView.lock();
                EXPECT_TRUE(view->spinItemsView->isVisibleInTree() && view->tableLayer->opacity() == 255 &&
                            view->tableLayer->scaleY() == view->tableScale())
                    << "the reels are not fully visible again";
                recordScreenNodes();
                return;
            }
            tapPage(second);
            game.play(1);
            game.engine().drawFrame();
        }
        ADD_FAILURE() << "the next spin cannot start within 10 minutes: " << stateReport(game).dump();
    }

    // Taps a node of the current page. Gifts to other players are not sent, because the tests count chips.
    void tapPage(int attempt) {
        if (isOpen("toAll")) return step("tap @close");
        for (const char* button : {"ok", "btnEnd", "newMachineClose", "cropHelp"})
            if (isOpen(button)) return step(std::string("tap @") + button);
        auto open = game.engine().director().findTappable();
        std::erase_if(open, [&](const auto& node) {
            return screenNodes.contains(node->name()) || node->name().starts_with("gift");
        });
        if (!open.empty()) tap(*open[static_cast<std::size_t>(attempt) % open.size()], attempt);
    }

    // Expects the free-spin counter to be up to date, except while the reels spin.
    static void expectFreeSpinsShown() {
        const auto view = slots::state().gameView.lock();
        if (!view->isFreeSpin() || view->isSpinning()) return;
        const auto counter = std::static_pointer_cast<engine::Label>(view->findByName("freeSpinCount"));
        EXPECT_EQ(counter->text(), std::to_string(slots::state().freeSpinCount()));
    }

    template <class Condition>
    bool tapUntil(int seconds, Condition isTrue) {
        for (int second = 0; second < seconds && !isTrue(); ++second) {
            tapPage(second);
            game.play(1);
        }
        return isTrue();
    }

    // Plays until the reels stand and this many free spins are left. A spin is subtracted before it begins,
    // and some machines show an animation in between.
    void playSeriesDownTo(int spins) {
        int left = 0;
        bool isSpinDue = false;
        const auto isThere = [&] {
            const auto view = slots::state().gameView.lock();
            const int before = std::exchange(left, slots::state().freeSpinCount());
            isSpinDue = !view->isSpinning() && (isSpinDue || left < before);
            return view->isFreeSpin() && !view->isSpinning() && !isSpinDue && left == spins;
        };
        for (int tenth = 0; tenth < 6000 && !isThere(); ++tenth) {
            if (tenth % 10 == 0) tapPage(tenth / 10);
            game.play(0.1);
        }
        ASSERT_TRUE(isThere()) << stateReport(game).dump();
    }

    // Taps an uncovered point of a node and an arbitrary one by turns, because a large node may have several
    // targets.
    virtual void tap(const engine::Node& node, int attempt) {
        auto& director = game.engine().director();
        const auto middle = director.findTapPoint(node);
        if (!middle) return;
        const engine::Point offset{static_cast<float>(attempt * 37 % 100) / 100 - 0.5F,
                                   static_cast<float>(attempt * 61 % 100) / 100 - 0.5F};
        const auto spot =
            attempt % 2 == 0
                ? *middle
                : node.toWorld(node.size().center() +
                               engine::Point{offset.x * node.size().width, offset.y * node.size().height});
        director.pointerDown(spot);
        game.play(0.05);
        // Some nodes must be dragged to the reels, so for some attempts each tap becomes such a drag.
        const engine::Point end = attempt / 7 % 2 == 1 ? engine::screenSize().center() : spot;
        director.pointerMove(end);
        game.play(0.05);
        director.pointerUp(end);
    }

    void spin(const std::string& outcome) {
        step("force " + outcome);
        step("tap @spin");
        game.play(1);
        playUntilIdle();
    }

    // Plays double-up on red until a guess is lost, or won if untilLost is false.
    void doubleUp(bool untilLost) {
        for (int attempt = 0; attempt < 20; ++attempt) {
            spin("big");
            step("tap @gamble");
            game.play(3);
            const auto table = stateReport(game);
            EXPECT_EQ(table["shownChips"], table["chips"]) << "the stake is subtracted from the chips shown";
            step("tap @guessRed");
            EXPECT_FALSE(isOpen("spin")) << "no spin can start until the card is shown";
            game.play(8);
            const bool hasLost = stateReport(game)["popups"].empty();
            if (!hasLost) step("tap @spin");  // cashes out
            game.play(1);                     // until the server has paid
            playUntilIdle();
            if (hasLost == untilLost) return;
        }
        ADD_FAILURE() << "20 guesses in a row had the same result";
    }

    void leave() {
        if (isOpen("cropHelp")) {  // help page of the farm's crop, which opens by itself
            step("tap @cropHelp");
            game.play(1);
        }
        step("tap @exit");
        game.play(5);
        EXPECT_EQ(stateReport(game)["scene"], "SlotsSmallHallScene");
        EXPECT_EQ(engine::Log::errorCount() > 0, hasNoPictures);
    }

    bool hasNoPictures = false;
    double idleSeconds = 3;
    Game game;
    ScriptedPlay script{game, std::cout};
    std::set<std::string> seenPopups;
    std::set<std::string> screenNodes{"spin", "gamble", "exit"};
};

}  // namespace app
