#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsItemSprite.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"
#include "Slots/App/View/Lion/SlotsLionStateManager.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/base/Json.h"
#include "host/platform/MachineJson.h"
#include "tests/game/GameFixture.h"

namespace slots {
namespace {

struct ExposedLineContainer : SlotsLineContainer {
    using SlotsLineContainer::SlotsLineContainer;
    using SlotsLineContainer::winFrames;
};

// The machine file alone defines tall symbols. They extend downwards from their cell, and the frame of a win
// surrounds the whole symbol.
TEST_F(GameFixture, TallSymbolIsDrawnAndFramedOverCellsBelow) {
    auto config = std::make_shared<SlotsMachineConfig>("tall");
    config->readMachineConfig(Json::parse(R"({
        "MaxLine": 1,
        "SpinTable": {"ColumnCount": 3, "RowCount": 4, "Element": {"count": 3, "width": 100, "height": 100}},
        "LineConfig": [{"pos": [0, 0, 2]}],
        "SymbolShapes": [{"id": 2, "cells": 4}]})"));
    auto& model = application->stateManager;
    model = create<SlotsBaseStateManager>();
    model->setSlotsMachineConfig("tall", config);
    SpinResult result;
    result.elementResultList = {2, 1, 0, 0, 0, 0, 0, 0, 2, 0, 0, 0};
    result.awardList = {{.lineNum = 1, .winNum = 3, .ratio = 10}};
    model->spinWebCompleted(result);

    EXPECT_FLOAT_EQ(create<SlotsItemSprite>(2)->anchor().y, 0.875F);
    EXPECT_FLOAT_EQ(create<SlotsItemSprite>(1)->anchor().y, 0.5F);
    const auto view = std::make_shared<SlotsBaseGameView>();
    view->spinItemsView = create<SlotsSpinItemsWidget>(*view);
    EXPECT_EQ(create<ExposedLineContainer>(*view)->winFrames(1),
              (std::vector<Rect>{{5, 5, 90, 390}, {105, 305, 90, 90}, {205, -195, 90, 390}}));
    view->spinItemsView->item({1, 1})->changeItem(1);
    EXPECT_EQ(create<ExposedLineContainer>(*view)->winFrames(1).front(), (Rect{5, 305, 90, 90}));
}

// Symbols of the visible line pulse above the shadow, and all others are below it. Hiding the lines removes
// the shadow.
TEST_F(GameFixture, WinningLinesAreHighlightedOneAfterAnother) {
    auto config = std::make_shared<SlotsMachineConfig>("lines");
    config->readMachineConfig(Json::parse(R"({
        "MaxLine": 2,
        "SpinTable": {"ColumnCount": 2, "RowCount": 2, "Element": {"count": 3, "width": 100, "height": 100}},
        "LineConfig": [{"pos": [0, 0]}, {"pos": [1, 1]}]})"));
    auto& model = application->stateManager;
    model = create<SlotsBaseStateManager>();
    model->setSlotsMachineConfig("lines", config);
    SpinResult result;
    result.elementResultList = {1, 1, 2, 2};
    result.awardList = {{.lineNum = 1, .winNum = 2, .ratio = 10}, {.lineNum = 2, .winNum = 2, .ratio = 10}};
    model->spinWebCompleted(result);
    const auto view = std::make_shared<SlotsBaseGameView>();
    const auto reels = view->spinItemsView = create<SlotsSpinItemsWidget>(*view);
    view->lineView = create<SlotsLineContainer>(*view);
    view->bottomBar = create<BottomBar>(*view);
    view->workflow.addFlow(create<SlotsFlowShowWinLines>());
    const auto rowsThat = [&](auto test) {
        return std::pair(test(*reels->item({1, 1})), test(*reels->item({1, 2})));
    };
    const auto isLit = [](const SlotsItemSprite& symbol) { return symbol.z() > 100; };
    const auto pulses = [](const SlotsItemSprite& symbol) { return symbol.actionCount() > 0; };

    constexpr double LINE_SECONDS = 2;
    for (const int line : {1, 2}) {
        view->workflow.update(LINE_SECONDS);
        EXPECT_EQ(rowsThat(isLit), std::pair(line == 1, line == 2));
        EXPECT_EQ(rowsThat(pulses), std::pair(true, line == 2));
    }
    view->lineView->hideLine();
    EXPECT_EQ(rowsThat(isLit), std::pair(false, false));
    EXPECT_FALSE(view->workflow.getFlowByName(SlotsStep::ShowWinLines));
}

// The number of wilds must also be right if the client has missed the response that started or ended the free
// spins.
TEST_F(GameFixture, ServerDecidesHowManyWildsStripsHave) {
    constexpr int WILD = 9;
    auto config = std::make_shared<SlotsMachineConfig>("growing");
    config->readMachineConfig(Json::parse(R"({
        "MaxLine": 1,
        "SpinTable": {"ColumnCount": 2, "RowCount": 2, "Element": {"count": 10, "width": 100, "height": 100}},
        "LineConfig": [{"pos": [0, 0]}],
        "WildElement": {"id": 9}})"));
    const auto model = create<SlotsLionStateManager>();
    model->setSlotsMachineConfig("growing", config);
    model->setStickyElementList({{1, 2}, {3, 4}});
    const auto secondRowSymbols = [&](std::optional<int> grown) {
        SpinResult result;
        result.elementResultList = {1, 1};
        result.featureMode = grown;
        model->spinWebCompleted(result);
        return std::pair(model->getSpinResult(1, 2), model->getSpinResult(2, 2));
    };
    EXPECT_EQ(secondRowSymbols(2), std::pair(1, WILD));
    EXPECT_EQ(secondRowSymbols({}), std::pair(1, 3));
}

// The initial symbols belong to the machine type, whose other machines may have more symbols and fewer rows.
TEST_F(GameFixture, FirstVisitShowsOnlySymbolsOfTheMachine) {
    SlotsMachineInfo machine;
    machine.machineName = "small";
    machine.machineType = 1;
    gameData().machineList = {machine};
    auto config = std::make_shared<SlotsMachineConfig>("small");
    config->tableColumnCount = 5;
    config->tableRowCount = 4;
    config->spinItemCount = 10;
    const auto model = create<SlotsBaseStateManager>();
    model->setSlotsMachineConfig("small", config);
    model->restoreUserHabit();

    EXPECT_EQ(model->getSpinResult(1, 1), 7);
    for (int column = 1; column <= 5; ++column) {
        for (int row = 1; row <= 20; ++row) {
            EXPECT_LT(model->getSpinResult(column, row), 10);
            EXPECT_LT(model->getSpinResultFromStrip(column, row), 10);
        }
    }
}

TEST(SlotsRectParticleEffect, SparkSpeedGrowsWithFrameSize) {
    for (const auto& [width, speed] :
         {std::pair(300.0F, 400.0F), {301, 700}, {450, 700}, {451, 850}, {600, 850}, {601, 1000}}) {
        EXPECT_EQ(SlotsRectParticleEffect::sparkFor({width, 400}).speed, speed) << width;
    }
}

}  // namespace
}  // namespace slots
