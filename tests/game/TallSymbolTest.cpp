/*
 * Checks how the model reads symbols two cells high from a spin result. Each test feeds a grid
 * through the normal completion of a spin and then asks which run of equal symbols to celebrate or
 * which symbols to join. Grids are flat lists of five columns by three rows, top row first, and
 * results count rows and columns from 1.
 */
#include "Slots/App/View/Prince/SlotsPrinceStateManager.h"
#include "engine/base/Json.h"
#include "host/platform/MachineJson.h"
#include "tests/game/GameFixture.h"

namespace slots {
namespace {

class TallSymbols : public GameFixture {
  protected:
    TallSymbols() {
        auto config = std::make_shared<SlotsMachineConfig>("tall");
        // Declares 12 and 13 as the symbols that are two cells high; in the grids below, a 0 under
        // one of them is its lower half.
        config->readMachineConfig(Json::parse(R"({"SpinTable": {"ColumnCount": 5, "RowCount": 3},
                                                  "SymbolShapes": [{"id": 12, "cells": 2}, {"id": 13, "cells": 2}]})"));
        model->setSlotsMachineConfig("tall", config);
    }

    void show(std::vector<int> grid, Chips win, std::vector<int> strips = {}) {
        SpinResult result;
        result.elementResultList = std::move(grid);
        result.winBonus = win;
        result.featureStrips = std::move(strips);
        model->spinWebCompleted(result);
    }

    std::shared_ptr<SlotsPrinceStateManager> model = create<SlotsPrinceStateManager>();
};

TEST_F(TallSymbols, TopmostWinningRunIsCelebrated) {
    struct Case {
        const char* what;
        std::vector<int> grid;
        Chips win;
        std::optional<TallSymbolRun> run;
    };
    // A run needs a win, at least two equal tall symbols from the first column on, and a row below
    // for their lower halves. The expected values are symbol, row and length.
    const Case cases[] = {
        {"two", {12, 12, 1, 12, 2, 0, 0, 3, 0, 4, 5, 6, 7, 8, 9}, 10, TallSymbolRun{12, 1, 2}},
        {"five", {1, 2, 3, 4, 5, 13, 13, 13, 13, 13, 0, 0, 0, 0, 0}, 10, TallSymbolRun{13, 2, 5}},
        {"nothing won", {12, 12, 1, 12, 2, 0, 0, 3, 0, 4, 5, 6, 7, 8, 9}, 0, {}},
        {"one alone", {12, 13, 1, 12, 2, 0, 0, 3, 0, 4, 5, 6, 7, 8, 9}, 10, {}},
        {"from the second column", {1, 12, 12, 12, 2, 0, 0, 0, 0, 4, 5, 6, 7, 8, 9}, 10, {}},
        {"in the last row", {1, 2, 3, 4, 5, 6, 7, 8, 1, 2, 12, 12, 12, 1, 2}, 10, {}},
        {"common symbols", {5, 5, 5, 4, 5, 6, 7, 8, 1, 2, 1, 2, 12, 1, 2}, 10, {}},
    };
    for (const Case& each : cases) {
        show(each.grid, each.win);
        EXPECT_EQ(model->winningRun(), each.run) << each.what;
    }
    show({12, 12, 13, 1, 2, 0, 0, 0, 3, 4, 5, 6, 7, 8, 9}, 10, {0, 1, 2});
    EXPECT_EQ(model->winningRun(), std::nullopt) << "married symbols are wild and play no animation";
}

TEST_F(TallSymbols, WeddingsJoinNeighboringColumns) {
    const std::vector<int> grid{1, 12, 13, 4, 5, 6, 0, 0, 12, 13, 1, 2, 3, 0, 0};
    // Strips count columns from 0, groups from 1: strips 1 and 2 hold 12 and 13 side by side in
    // the top row and become {1, 2, 2}, that is row 1, column 2, two wide.
    const std::pair<std::vector<int>, std::vector<MarriedSymbols>> cases[] = {
        {{1, 2, 4}, {{1, 2, 2}, {2, 5, 1}}},
        {{2, 1}, {{1, 3, 1}, {1, 2, 1}}},  // wrong order: separate symbols
        {{2, 3}, {{1, 3, 1}, {2, 4, 1}}},  // neighbours on different rows
        {{0, 1}, {{1, 2, 1}}},             // no symbol in the first column
        {{0}, {}},
        {{}, {}},
    };
    for (const auto& [strips, groups] : cases) {
        show(grid, 0, strips);
        EXPECT_EQ(model->weddings(), groups) << strips.size();
    }
}

}  // namespace
}  // namespace slots
