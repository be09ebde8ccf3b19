/*
 * Tests the scene graph: positions and order of nodes, their life cycle, timers, and callbacks
 * that remove their own node or throw. The fixture supplies a running scene and director, and time
 * passes only when a test calls ticks() or seconds(). Nodes record their calls in the shared list
 * of events, whose order is then compared. The error handler belongs to the whole program, so a
 * test that sets it clears it again.
 */
#include "engine/base/ErrorHandler.h"
#include "engine/scene/Node.h"

#include <gmock/gmock.h>

#include "tests/engine/SceneFixture.h"

namespace engine {
namespace {
using test::SceneFixture;
using testing::ElementsAre;

struct NodeTest : testing::Test, SceneFixture {};

// Logs the calls of its life cycle.
struct LoggingNode : Node {
    LoggingNode(std::string word, std::vector<std::string>& log) : word_(std::move(word)), log_(log) {}
    void onEnter() override { log_.push_back("enter " + word_); }
    void onExit() override { log_.push_back("exit " + word_); }
    void onCleanup() override { log_.push_back("cleanup " + word_); }
    void update(double) override { log_.push_back("update " + word_); }

    std::string word_;
    std::vector<std::string>& log_;
};

TEST_F(NodeTest, ChildPositionsStartAtTheLowerLeftCornerOfTheParent) {
    auto parent = addNode({200, 100, 40, 20});
    parent->setAnchor(0.5F, 0.5F);
    auto child = parent->add(create<Node>());
    child->setPosition(10, 5);
    // The anchor is the centre, so the parent's corner lies at (200 - 20, 100 - 10) = (180, 90),
    // and the child adds (10, 5).
    EXPECT_EQ(child->worldPosition(), (Point{190, 95}));

    parent->setScale(2, 1);
    parent->setRotation(90);  // clockwise about the anchor: right becomes down
    // The child is (-10, -5) away from the anchor. Scaling makes this (-20, -5), and the clockwise
    // turn makes it (-5, 20), which gives (195, 120).
    const Point turned = child->worldPosition();
    EXPECT_NEAR(turned.x, 195, 1e-3);
    EXPECT_NEAR(turned.y, 120, 1e-3);
    const Point back = child->toLocal(child->toWorld({3, 4}));
    EXPECT_NEAR(back.x, 3, 1e-3);
    EXPECT_NEAR(back.y, 4, 1e-3);

    // The child's world position has been read before, so a remembered value would be out of date
    // now.
    parent->setPosition(300, 100);
    EXPECT_NEAR(child->worldPosition().x, 295, 1e-3);
}

TEST_F(NodeTest, SiblingsAreSortedByZThenByOrderOfAdding) {
    auto parent = create<Node>();
    for (const auto& [name, z] : {std::pair{"a", 0}, {"b", 5}, {"c", 0}, {"d", -1}, {"e", 5}}) {
        parent->add(create<Node>(), z)->setName(name);
    }
    const auto order = [&] {
        std::string names;
        for (const auto& child : parent->children()) names += child->name();
        return names;
    };
    EXPECT_EQ(order(), "dacbe");
    parent->childByName("a")->setZ(9);
    EXPECT_EQ(order(), "dcbea");
    // The node returns to its place before "c", since equal z values are ordered by when the nodes
    // were added and not by when z was last set.
    parent->childByName("a")->setZ(0);
    EXPECT_EQ(order(), "dacbe");
}

TEST_F(NodeTest, EntersWithItsParentAndIsCleanedUpOnce) {
    auto parent = create<LoggingNode>("parent", events);
    auto child = parent->add(create<LoggingNode>("child", events));
    child->scheduleUpdate();
    // The update is scheduled, but nothing runs as long as the parent is not in the scene.
    ticks(1);
    EXPECT_TRUE(events.empty());

    scene->add(parent);
    child->setVisible(false);  // hidden nodes keep updating
    ticks(1);
    // Detaching makes the nodes exit without cleanup, so they can enter again later.
    parent->detach();
    ticks(1);
    scene->add(parent);
    parent->remove();
    // The second call has no effect, so each node is cleaned up once. Children exit and are
    // cleaned up before their parent.
    parent->remove();
    ticks(1);
    EXPECT_THAT(events, ElementsAre("enter parent", "enter child", "update child", "exit child",
                                    "exit parent", "enter parent", "enter child", "exit child", "exit parent",
                                    "cleanup child", "cleanup parent"));
}

TEST_F(NodeTest, ChangingTheParentKeepsActionsRunning) {
    auto other = addNode({50, 0, 10, 10});
    auto node = scene->add(create<LoggingNode>("node", events));
    node->run(act::moveBy(1, {60, 0}));
    seconds(0.5);
    // The position is relative to the parent and is not converted, so the action still ends at 60.
    // The node does not exit and enter again either.
    other->add(node);
    seconds(0.5);
    EXPECT_NEAR(node->position().x, 60, 1e-3);
    EXPECT_THAT(events, ElementsAre("enter node"));
}

// Removes a node, or its parent, from inside each kind of callback. Afterwards no callback may reach it, and
// its memory must not be freed before the callback ends, which the address sanitizer checks.
TEST_F(NodeTest, CanRemoveItselfOrItsParentInEveryCallback) {
    struct Updating : Node {
        std::function<void()> f;
        void update(double) override { f(); }
    };
    MessageHub hub;
    using Start = std::function<void(Node&, std::function<void()>)>;
    // Each entry arranges for the given function to be called from one kind of callback during the
    // next tick.
    const std::pair<const char*, Start> callbacks[] = {
        {"action", [](Node& node, auto end) { node.run(act::call(end)); }},
        {"timer", [](Node& node, auto end) { node.every(0, [end](double) { end(); }); }},
        {"update",
         [](Node& node, auto end) {
             // The callback runs in a child, so removing the node also removes the child whose
             // update is in progress.
             auto inner = node.add(create<Updating>());
             inner->f = end;
             inner->scheduleUpdate();
         }},
        {"touch",
         [this](Node& node, auto end) {
             node.onTap(end);
             endTapSeries();
             director.pointerDown({5, 5});
             director.pointerUp({5, 5});
         }},
        {"key",
         [this](Node& node, auto end) {
             node.onKey([end](KeyEvent&) { end(); });
             endTapSeries();
             director.keyReleased(Key::Back, 0);
         }},
        {"message",
         [&](Node& node, auto end) {
             node.listen<int>(hub, [end](int) { end(); });
             // Posting is deferred, so that the message arrives within a tick and not while the
             // callback is being set up.
             director.defer([&] { hub.post(1); });
         }},
    };
    for (const auto& [name, start] : callbacks) {
        // Removes the node itself in the first run and its parent in the second.
        for (const bool parentToo : {false, true}) {
            int calls = 0;
            int lateCalls = 0;
            auto parent = addNode({0, 0, 10, 10});
            auto node = parent->add(create<Node>());
            node->setSize({10, 10});
            const Weak<Node> watched = node;
            auto sibling = parent->add(create<Node>());
            // Long enough to be stored on the heap, so that reading it from a freed callback is
            // noticed.
            const std::string captured(100, 'x');  // read after the removal
            start(*node, [&, captured, raw = parentToo ? parent.get() : node.get()] {
                ++calls;
                raw->remove();
                lateCalls += captured.size() != 100;
            });
            // The sibling may go on if just the node is removed, but must stay silent once their
            // parent is gone.
            sibling->every(0, [&, parentToo](double) { lateCalls += parentToo && calls > 0; });
            // Drops the test's own references. Otherwise the node would stay alive and watched
            // could not expire.
            parent.reset();
            node.reset();
            sibling.reset();
            // The callback runs in the first tick, and the others reveal late or repeated calls.
            ticks(3);
            EXPECT_EQ(calls, 1) << name;
            EXPECT_EQ(lateCalls, 0) << name;
            EXPECT_TRUE(watched.expired()) << name;
            scene->removeChildren();
        }
    }
}

TEST_F(NodeTest, TimersFireOnTimeWithTheElapsedSeconds) {
    auto node = addNode({0, 0, 1, 1});
    int calls = 0;
    double elapsed = 0;
    // In half a second this makes 15 calls, and each gets the time since the call before, not the
    // length of a tick.
    node->every(1.0 / 30, [&](double dt) {
        ++calls;
        elapsed = dt;
    });
    int once = 0;
    node->after(0.5, [&] { ++once; });
    int stopped = 0;
    auto handle = node->every(0.1, [&](double) { ++stopped; });
    // Stopped before the first tick, so it must not fire even once.
    handle.stop();
    seconds(0.5);
    EXPECT_EQ(calls, 15);
    EXPECT_NEAR(elapsed, 1.0 / 30, 1e-9);
    EXPECT_EQ(once, 1);
    EXPECT_EQ(stopped, 0);
    seconds(1);
    EXPECT_EQ(once, 1);
}

TEST_F(NodeTest, ExceptionEndsOnlyItsOwnCallback) {
    std::vector<std::string> errors;
    setErrorHandler([&](const std::string& message) { errors.push_back(message); });
    auto node = addNode({0, 0, 1, 1});
    int others = 0;
    node->run(act::call([] { throw std::runtime_error("action"); }));
    node->every(0, [&](double) {
        // Throws on the first call only. The second call shows that the timer goes on after an
        // exception.
        if (++others == 1) throw std::runtime_error("timer");
    });
    ticks(2);
    // The handler refers to the local list, so it has to go before the test ends.
    setErrorHandler({});
    EXPECT_THAT(errors, ElementsAre("action", "timer"));
    EXPECT_EQ(others, 2);
}

}  // namespace
}  // namespace engine
