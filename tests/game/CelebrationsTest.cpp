#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsLevelUpWidget.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/TopBar.h"
#include "host/scenes/GameBaseScene.h"
#include "tests/game/GameFixture.h"

namespace slots {
namespace {

TEST(WinCounter, ReachesFullWinAfterGivenTime) {
    constexpr double TICK = 1.0 / 60;
    struct Case {
        SlotsWinCounter counter;
        int ticks;
    };
    for (auto [counter, ticks] :
         {Case{SlotsWinCounter::inSeconds(0, 15), 1}, Case{SlotsWinCounter::inSeconds(1500, 15), 1500},
          Case{SlotsWinCounter::inSeconds(9'000'450, 15), 901},
          Case{SlotsWinCounter::inExactSeconds(300, 2, 2), 120},
          Case{SlotsWinCounter::inFrames(450, 300), 225},
          Case{SlotsWinCounter::inFrames(3'000'000, 300), 300}}) {
        SCOPED_TRACE(counter.win);
        Chips shown = -1;
        bool isCounted = false;
        const auto count = counter.action([&](Chips now) { shown = now; }, [&] { isCounted = true; }, [] {});
        Node label;
        count->start(label);
        int counted = 0;
        for (; !isCounted && counted < 2000; ++counted) count->step(label, TICK);
        EXPECT_EQ(counted, ticks);
        EXPECT_EQ(shown, counter.win);
    }
}

class CountingTopBar : public TopBar {
  public:
    using TopBar::TopBar;
    void flyCoins() override { ++flights; }
    int flights = 0;
};

// A machine screen without pictures, for testing result steps.
class CelebrationsTest : public GameFixture {
  protected:
    CelebrationsTest() {
        view = std::make_shared<SlotsBaseGameView>();
        view->control = std::make_unique<SlotsControl>(*view);
        view->topBar = coins = create<CountingTopBar>(*view);
        view->bottomBar = create<BottomBar>(*view);
        engine->director().replaceScene(scene);
        engine->step();
    }

    template <class T, class... Args>
    Ref<T> show(Args... args) {
        step = create<SlotsFlowPushEffectItem>(StepOptions(), [=] { return create<T>(args...); });
        step->delegate = view.get();
        step->parent = scene;
        step->update(0);
        return std::static_pointer_cast<T>(step->effectWidget);
    }

    Ref<SlotsBaseGameView> view;
    Ref<CountingTopBar> coins;
    Ref<host::GameBaseScene> scene = create<host::GameBaseScene>();
    Ref<SlotsFlowPushEffectItem> step;
};

TEST_F(CelebrationsTest, LevelUpBonusIsPaidOnceAfterDoubleTap) {
    view->popups->showLevelUpWidget();
    const auto popUp = show<SlotsLevelUpWidget>();
    EXPECT_EQ(view->popups->pendingLevelupBonus(), 0) << "the lobby must not show the bonus again";
    const auto collect = popUp->findByName("levelUpCollect");
    for (const auto phase : {TouchPhase::Began, TouchPhase::Ended, TouchPhase::Began, TouchPhase::Ended}) {
        collect->handleTouch({phase, collect->worldPosition(), collect->worldPosition()});
    }
    EXPECT_EQ(coins->flights, 1);
    EXPECT_TRUE(step->isOver);
    engine->step();
    EXPECT_TRUE(popUp->wasRemoved());
}

TEST_F(CelebrationsTest, WinScreenEndsItsStepWhenItsAnimationIsMissing) {
    const auto screen = show<SlotsMegaWinWidget>(Chips{3});
    for (int tick = 0; tick < 60 * 3 && !step->isOver; ++tick) {
        engine->step();
        step->update(1.0 / 60);
    }
    EXPECT_TRUE(step->isOver);
    engine->step();
    EXPECT_TRUE(screen->wasRemoved());
}

TEST_F(CelebrationsTest, WinScreenBlocksTouchesOnMachine) {
    const auto machine = scene->add(create<Panel>(screenSize()));
    machine->setTouchEnabled(true);
    const Size screen = screenSize();
    show<SlotsMegaWinWidget>(Chips{3});
    for (int tick = 0; tick < 60 * 3 && !step->isOver; ++tick) {
        for (const Point edge : {Point{1, 1}, Point{screen.width - 1, screen.height - 1}})
            ASSERT_NE(engine->director().hitTest(edge), machine) << "tick " << tick;
        engine->step();
        step->update(1.0 / 60);
    }
    engine->step();  // the page is removed before the game ends
}

}  // namespace
}  // namespace slots
