#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsItemSprite.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/GlowingLine.h"
#include "Slots/App/View/Effect/SlotsRunFrame.h"
#include "Slots/App/View/Lion/SlotsLionStateManager.h"
#include "engine/base/Json.h"
#include "host/platform/MachineJson.h"
#include "tests/game/GameFixture.h"

namespace slots {
namespace {

struct OpenLines : SlotsLineContainer {
    using SlotsLineContainer::SlotsLineContainer;
    using SlotsLineContainer::winFrames;
};

// The machine file alone makes a symbol tall: it hangs from its cell, and the frame of a win goes around what
// the reels show of it.
TEST_F(GameFixture, TallSymbolsCoverTheCellsBelow) {
    auto config = std::make_shared<SlotsMachineConfig>("tall");
    config->readMachineConfig(Json::parse(R"({
        "MaxLine": 1,
        "SpinTable": {"ColumnCount": 3, "RowCount": 4, "Element": {"count": 3, "width": 100, "height": 100}},
        "LineConfig": [{"pos": [0, 0, 2]}],
        "SymbolShapes": [{"id": 2, "cells": 4}]})"));
    auto& model = application->stateManager;
    model = create<SlotsBaseStateManager>();
    model->loadMachine("tall", config);
    SpinResult result;
    result.elementResultList = {2, 1, 0, 0, 0, 0, 0, 0, 2, 0, 0, 0};
    result.awardList = {{.lineNum = 1, .winNum = 3, .ratio = 10}};
    model->spinWebCompleted(result);

    EXPECT_FLOAT_EQ(create<SlotsItemSprite>(2)->anchor().y, 0.875F);
    EXPECT_FLOAT_EQ(create<SlotsItemSprite>(1)->anchor().y, 0.5F);
    const auto view = std::make_shared<SlotsBaseGameView>();
    EXPECT_EQ(create<OpenLines>(*view)->winFrames(1),
              (std::vector<Rect>{{5, 5, 90, 390}, {105, 305, 90, 90}, {205, 5, 90, 190}}));
}

// A winning symbol moves for as long as its line is shown, then stands upright again.
TEST_F(GameFixture, WinningSymbolsLiveOnUntilTheLineChanges) {
    auto config = std::make_shared<SlotsMachineConfig>("lively");
    config->readMachineConfig(Json::parse(R"({
        "MaxLine": 2,
        "SpinTable": {"ColumnCount": 2, "RowCount": 2, "Element": {"count": 3, "width": 100, "height": 100}},
        "LineConfig": [{"pos": [0, 0]}, {"pos": [1, 1]}]})"));
    auto& model = application->stateManager;
    model = create<SlotsBaseStateManager>();
    model->loadMachine("lively", config);
    SpinResult result;
    result.elementResultList = {1, 1, 2, 2};
    result.awardList = {{.lineNum = 1, .winNum = 2, .ratio = 10}, {.lineNum = 2, .winNum = 2, .ratio = 10}};
    model->spinWebCompleted(result);
    const auto view = std::make_shared<SlotsBaseGameView>();
    const auto reels = create<SlotsSpinItemsWidget>(*view);
    const auto lives = [&](int row) { return reels->item({1, row})->livesOn(); };

    for (const int line : {1, 2}) {
        reels->showWinShadow({line});
        reels->showWinningItemAnimation(line);
        EXPECT_EQ(std::pair(lives(1), lives(2)), std::pair(line == 1, line == 2));
    }
    const auto isLit = [&](int row) { return reels->item({1, row})->z() > 100; };
    EXPECT_EQ(std::pair(isLit(1), isLit(2)), std::pair(false, true));
    reels->showWinShadow({1, 2});
    EXPECT_EQ(std::pair(isLit(1), isLit(2)), std::pair(true, true));

    reels->showWinningItemAnimation(2);
    reels->item({1, 2})->setRotation(4);
    reels->show->end();
    EXPECT_FALSE(isLit(2));
    EXPECT_FALSE(lives(2));
    EXPECT_FLOAT_EQ(reels->item({1, 2})->rotation(), 0);
}

// Also when the client has missed the answer that opened or ended the free spins.
TEST_F(GameFixture, StripsGrowByAsManyWildsAsTheServerSays) {
    constexpr int WILD = 9;
    auto config = std::make_shared<SlotsMachineConfig>("growing");
    config->readMachineConfig(Json::parse(R"({
        "MaxLine": 1,
        "SpinTable": {"ColumnCount": 2, "RowCount": 2, "Element": {"count": 10, "width": 100, "height": 100}},
        "LineConfig": [{"pos": [0, 0]}],
        "WildElement": {"id": 9}})"));
    const auto model = create<SlotsLionStateManager>();
    model->loadMachine("growing", config);
    model->setStickyElementList({{1, 2}, {3, 4}});
    const auto belowTheLast = [&](std::optional<int> grown) {
        SpinResult result;
        result.elementResultList = {1, 1};
        result.featureMode = grown;
        model->spinWebCompleted(result);
        return std::pair(model->getSpinResult(1, 2), model->getSpinResult(2, 2));
    };
    EXPECT_EQ(belowTheLast(2), std::pair(1, WILD));
    EXPECT_EQ(belowTheLast({}), std::pair(1, 3));
}

TEST(SlotsRunFrame, RunsFasterOnALongerWay) {
    for (const auto& [width, speed] :
         {std::pair(300.0F, 400.0F), {301, 700}, {450, 700}, {451, 850}, {600, 850}, {601, 1000}}) {
        EXPECT_EQ(SlotsRunFrame::sparkFor({width, 400}).speed, speed) << width;
    }
}

TEST(GlowingLine, RunsBehindBoxes) {
    using Pieces = std::vector<std::vector<Point>>;
    const std::vector<Point> line{{0, 5}, {10, 5}, {20, 15}};
    const Rect start{-1, 0, 5, 10};
    const Rect corner{8, 4, 4, 4};
    const Rect everything{-5, -5, 50, 50};
    EXPECT_EQ(GlowingLine::behind(line, {}), Pieces{line});
    EXPECT_EQ(GlowingLine::behind(line, {start}), (Pieces{{{4, 5}, {10, 5}, {20, 15}}}));
    EXPECT_EQ(GlowingLine::behind(line, {corner}), (Pieces{{{0, 5}, {8, 5}}, {{12, 7}, {20, 15}}}));
    EXPECT_EQ(GlowingLine::behind(line, {everything, start}), Pieces{});
}

}  // namespace
}  // namespace slots
