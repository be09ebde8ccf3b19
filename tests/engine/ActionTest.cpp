#include "engine/scene/Action.h"

#include <gmock/gmock.h>

#include "tests/engine/SceneFixture.h"

namespace engine {
namespace {
using test::SceneFixture;
using testing::ElementsAre;

struct ActionTest : testing::Test, SceneFixture {
    Ref<Node> node = addNode({100, 100, 10, 10});
};

TEST_F(ActionTest, EasingFunctionsReturnExpectedValues) {
    const struct {
        Ease ease;
        double t;
        double expected;
    } cases[] = {
        {Ease::in(3), 0.5, 0.125},        {Ease::out(2), 0.25, 0.5},
        {Ease::inOut(2), 0.25, 0.125},    {Ease::inOut(2), 0.75, 0.875},
        {Ease::sineInOut(), 0.5, 0.5},    {Ease::sineOut(), 1.0 / 3, 0.5},
        {Ease::expoIn(), 0.9, 0.5},       {Ease::expoOut(), 0.1, 0.5},
        {Ease::expoInOut(), 0.5, 0.5},    {Ease::bounceOut(), 1.5 / 2.75, 0.75},
        {Ease::elasticOut(), 0.075, 1.0}, {Ease::elasticOut(), 0, 0},
    };
    for (const auto& each : cases) {
        EXPECT_NEAR(each.ease(each.t), each.expected, 1e-9)
            << "kind " << static_cast<int>(each.ease.kind) << " at " << each.t;
        EXPECT_EQ(each.ease(1), 1);
    }
}

TEST_F(ActionTest, ParallelMovesAddUpAndActionsEndOnTheirTargets) {
    node->run(act::moveBy(0.5, {40, 0}, Ease::sineOut()));
    node->run(act::moveBy(0.5, {0, 30}));
    seconds(0.25);
    node->setPosition(node->position() + Point{5, 5});  // other code moves the node during the action
    seconds(0.25);
    EXPECT_NEAR(node->position().x, 145, 1e-3);
    EXPECT_NEAR(node->position().y, 135, 1e-3);
    EXPECT_EQ(node->actionCount(), 0);

    node->run(act::bezierTo(0.3, {0, 300}, {700, 300}, {333.3F, 77.7F}));
    node->run(act::scaleTo(0.3, 0.7F, -1.3F, Ease::elasticOut()));
    node->run(act::rotateTo(0.3, 33));
    node->run(act::fadeTo(0.3, 100));
    seconds(0.3);
    EXPECT_EQ(node->position(), (Point{333.3F, 77.7F}));
    EXPECT_EQ(node->scaleX(), 0.7F);
    EXPECT_EQ(node->scaleY(), -1.3F);
    EXPECT_EQ(node->rotation(), 33);
    EXPECT_EQ(node->opacity(), 100);
}

TEST_F(ActionTest, SequenceRunsInOrderAndPassesLeftoverTimeOn) {
    const auto record = [&](const std::string& word) {
        return act::call([this, word] { events.push_back(word); });
    };
    node->run(act::sequence({record("a"), act::delay(0.02), record("b"), act::delay(0), record("c"),
                             act::delay(0.01), record("d"),
                             act::repeat(2, act::sequence({act::delay(0.001), record("e")})),
                             act::together({act::delay(0.001), act::delay(0.01)}), record("f")}));
    EXPECT_TRUE(events.empty()) << "actions do not run inside run()";
    ticks(1);
    EXPECT_THAT(events, ElementsAre("a"));
    ticks(1);  // 0.0333 s have passed, and the second "e" is due at 0.032 s
    EXPECT_THAT(events, ElementsAre("a", "b", "c", "d", "e", "e"));
    ticks(1);
    EXPECT_EQ(events.back(), "f");
}

TEST_F(ActionTest, CallbackCanStopActionsRemoveNodesAndStartActions) {
    int lateCalls = 0;
    const auto count = act::call([&] { ++lateCalls; });
    const std::pair<const char*, std::function<void()>> endings[] = {
        {"stop", [&] { node->stopActions(); }},
        {"stop by tag", [&] { node->stopActions(7); }},
        {"remove the parent", [&] { scene->removeChildren(); }},
    };
    for (const auto& [name, end] : endings) {
        node = addNode({0, 0, 10, 10});
        node->run(act::sequence({act::sequence({act::call(end), count}), count}), 7);
        node->run(act::sequence({act::delay(0.1), count}), 7);
        seconds(0.5);
        EXPECT_EQ(lateCalls, 0) << name;
    }
    node = addNode({0, 0, 10, 10});
    node->run(act::call([&] { node->run(count); }));
    ticks(1);
    EXPECT_EQ(lateCalls, 0) << "an action started by a callback runs in the next tick";
    ticks(1);
    EXPECT_EQ(lateCalls, 1);
}

TEST_F(ActionTest, ActionOnAnotherNodeEndsWhenThatNodeIsRemoved) {
    auto other = addNode({0, 0, 10, 10});
    bool done = false;
    node->run(act::sequence({act::onNode(other, act::moveBy(1, {60, 0})), act::call([&] { done = true; })}));
    seconds(0.5);
    EXPECT_NEAR(other->position().x, 30, 1e-3);
    other->remove();
    other.reset();
    ticks(2);
    EXPECT_TRUE(done);
}

TEST_F(ActionTest, EndlessRepeatOfInstantActionRunsOncePerTick) {
    int calls = 0;
    node->run(act::forever(act::call([&] { ++calls; })));
    ticks(3);
    EXPECT_EQ(calls, 3);
}

}  // namespace
}  // namespace engine
