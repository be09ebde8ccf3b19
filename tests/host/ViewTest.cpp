#include "engine/scene/Scene.h"
#include "host/service/HostCommands.h"
#include "host/view/HurrahWidget.h"
#include "host/view/ModalViewManager.h"
#include "host/view/RXConfirmView.h"
#include "host/view/VideoView.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/ScrollNumberWidgetContainer.h"
#include "tests/host/HostFixture.h"

namespace host {

using engine::Key;

class ViewTest : public HostFixture {
  protected:
    ViewTest() {
        engine->director().replaceScene(engine::create<engine::Scene>());
        engine->step();
    }

    // Presses the back key after the page has been visible for a second.
    void back() {
        engine->step(60);
        engine->director().keyReleased(Key::Back, 27);
        engine->step();
    }

    engine::Ref<engine::Node> top() { return ModalViewManager::sharedInstance().topWidget(); }
};

TEST_F(ViewTest, RollingNumberEndsExactlyAtItsLastTarget) {
    auto label = engine::create<engine::Label>("", "", 20.f);
    auto number = ScrollNumberWidgetContainer::create(label);
    number->setTarget(1'000);
    EXPECT_EQ(label->text(), "1,000");

    number->setTarget(9, true);
    number->setTarget(9'007'199'254'740'993, true);  // not representable as a double
    EXPECT_EQ(label->text(), "1,000");
    for (int tick = 0; tick < 60; ++tick) number->update(1 / 60.0);
    EXPECT_EQ(label->text(), "9,007,199,254,740,993");
}

TEST_F(ViewTest, RemovingAWidgetTwiceLeavesTheOthersOpen) {
    auto& modals = ModalViewManager::sharedInstance();
    auto lower = engine::create<engine::Node>();
    auto upper = engine::create<engine::Node>();
    modals.showWidget(lower);
    modals.showWidget(upper);
    EXPECT_EQ(top(), upper);

    upper->remove();  // as if the widget had removed itself
    modals.removeWidget(upper);
    engine->step(2);
    EXPECT_EQ(top(), lower);
    modals.removeAllWidgets();
    modals.removeWidget(lower);
    engine->step(2);
    EXPECT_EQ(top(), nullptr);
}

TEST_F(ViewTest, BackKeyPressesTheButtonOnlyIfItIsTheOnlyOne) {
    int called = 0;
    auto answer = [&called] { ++called; };

    RXConfirmView::create("Oops!", "Login failed.", RXConfirmView::UNHAPPY)->show("RETRY", answer);
    back();
    EXPECT_EQ(called, 1);  // the game may wait for the only button

    auto choice = RXConfirmView::create("REMOVE?", "", RXConfirmView::UNHAPPY);
    choice->addButton("CANCEL", answer);
    choice->show("REMOVE", answer);
    back();
    EXPECT_EQ(called, 1);
    EXPECT_EQ(top(), nullptr);
}

TEST_F(ViewTest, VideoPaysOnlyWhenWatchedToTheEnd) {
    std::vector<bool> results;
    auto done = [&results](bool watched) { results.push_back(watched); };
    engine::create<VideoView>(done)->show();
    engine->step(120);
    back();
    engine::create<VideoView>(done)->show();
    engine->step(60 * 6);
    EXPECT_THAT(results, testing::ElementsAre(false, true));
}

TEST_F(ViewTest, HurrahWidgetReportsLeavingOnce) {
    int left = 0;
    auto page = HurrahWidget::create(2);
    page->setLeaveCallback([&left] { ++left; });
    page->show();
    back();
    page->close();
    EXPECT_EQ(left, 1);
}

TEST_F(ViewTest, CoinFlightReportsOnceAndNeverAfterAPurge) {
    int landed = 0;
    auto& coins = HallFlyCoinEffect::sharedInstance();
    const auto fly = [&] {
        coins.addEffectCallback([&landed] { ++landed; });
        coins.setDailyBonus(2'000);
        coins.start();
    };
    std::vector<Chips> bonuses;
    auto listener = host->events().on<UserBonusChipsExchangeCallbackMessage>(
        [&](const auto& message) { bonuses.push_back(message.dailyBonus); });

    fly();
    engine->step(180);
    coins.start();  // without prepared values
    engine->step(180);
    EXPECT_EQ(landed, 1);
    EXPECT_THAT(bonuses, testing::ElementsAre(2'000));

    fly();
    engine->step(10);
    HallFlyCoinEffect::purgeInstance();
    engine->step(180);
    EXPECT_EQ(landed, 1);
}

TEST_F(ViewTest, HiddenChipsAppearWhenTheirCoinsLand) {
    auto& session = SessionManager::sharedManager();
    session.readPlayerRecord({{"chips", 10'000}});
    auto& coins = HallFlyCoinEffect::sharedInstance();
    const auto fly = [&coins](Chips chips, const engine::Ref<engine::Node>& page = nullptr) {
        coins.hideChips(chips);
        coins.start(page);
    };
    fly(1'000);
    engine->step(20);
    fly(500);
    const auto page = engine->director().runningScene()->add(engine::create<engine::Node>());
    fly(200, page);
    EXPECT_EQ(session.getVisibleChips(), 8'300);
    page->remove();
    engine->step(1);
    EXPECT_EQ(session.getVisibleChips(), 8'500) << "the coins of a removed page no longer hide chips";
    engine->step(30);
    EXPECT_EQ(session.getVisibleChips(), 9'500);
    engine->step(30);
    EXPECT_EQ(session.getVisibleChips(), 10'000);
}

}  // namespace host
