/*
 * Checks which taps are rejected when somebody taps on quickly while the nodes under the finger
 * change. Buttons add their names to the fixture's list of events when they accept a tap, so the
 * tests read from that list who got one. Time passes only through the director's ticks, which
 * makes the intervals between taps exact. A test lets new buttons rest for half a second before it
 * taps them, unless their recent appearance is what it examines.
 */
#include "engine/scene/RepeatTapFilter.h"

#include <gmock/gmock.h>

#include "engine/widgets/ScrollView.h"
#include "tests/engine/SceneFixture.h"

namespace engine {
namespace {
using test::SceneFixture;
using testing::ElementsAre;

constexpr Point HERE{50, 50};
constexpr Rect AREA_AROUND_HERE{0, 0, 100, 100};
constexpr double TAP_INTERVAL_SECONDS = 0.3;

struct RepeatTapFilterTest : testing::Test, SceneFixture {
    Ref<Node> button(const std::string& name, Rect where = AREA_AROUND_HERE) {
        auto node = addNode(where);
        node->onTap([this, name] { events.push_back(name); });
        return node;
    }
    // Taps repeatedly on one place and returns the nodes that accepted a tap.
    std::vector<std::string> tapFor(double time, Point at = HERE) {
        // Forgets earlier events, so the result belongs to this series alone. At least one tap is
        // made for any positive time: 0.1 gives one tap, 1.2 gives four.
        events.clear();
        while (time > 0) {
            tap(at);
            // The tap itself has taken one tick, which is subtracted to keep the taps 0.3 seconds
            // apart.
            seconds(TAP_INTERVAL_SECONDS - Director::TICK);
            time -= TAP_INTERVAL_SECONDS;
        }
        return events;
    }
};

// A series of taps continues while a node appears under the finger, or is uncovered by another one that
// disappears.
TEST_F(RepeatTapFilterTest, RejectsTapsOnCostlyNodesThatAppearedDuringTheSeries) {
    const struct {
        const char* what;
        bool isCostly, wasCovered;
        std::size_t acceptedTaps;  // of five taps
    } cases[] = {
        {"new node", false, false, 5},
        {"new costly node", true, false, 0},
        {"uncovered node", false, true, 5},
        {"uncovered costly node", true, true, 0},
    };
    for (const auto& [what, isCostly, wasCovered, acceptedTaps] : cases) {
        Ref<Node> target;
        // A covered target is created first, so that the other button lies above it and takes the
        // first taps. Otherwise the target is created later, during the series.
        if (wasCovered) {
            target = button("target");
            seconds(0.5);
        }
        const auto before = button("before");
        seconds(0.5);
        EXPECT_EQ(tapFor(1.2).size(), 4) << what;
        if (!wasCovered) target = button("target");
        target->setCostly(isCostly);
        before->remove();
        ticks(1);
        // The first of these taps follows the earlier four without a pause, so it continues their
        // series. A costly node rejects all five, since each tap prolongs the series.
        EXPECT_EQ(tapFor(1.5).size(), acceptedTaps) << what;
        endTapSeries();
        // After a second without taps the same costly node accepts the first one.
        EXPECT_EQ(tapFor(0.1).size(), 1) << what << ", after a pause";
        target->remove();
        // Ends the series again, so that the next case starts without a history.
        endTapSeries();
    }
}

TEST_F(RepeatTapFilterTest, RejectsTheSecondOfTwoQuickTapsOnAPageButton) {
    button("door")->setChangesPage(true);
    const auto page = button("page");
    seconds(0.5);
    tap(HERE);
    page->remove();
    // The door is uncovered but not yet tappable, and findTappable must agree with what a tap
    // would do.
    EXPECT_THAT(director.findTappable(), ElementsAre());
    // The second tap comes too early and is lost. The third one follows after half a second and
    // opens the door.
    seconds(0.2);
    tap(HERE);
    EXPECT_THAT(events, ElementsAre("page"));
    seconds(0.5);
    tap(HERE);
    EXPECT_THAT(events, ElementsAre("page", "door"));
}

TEST_F(RepeatTapFilterTest, AcceptsTapsAtAnotherPlace) {
    button("near", {100, 0, 50, 100})->setCostly(true);
    button("far", {300, 0, 100, 100})->setCostly(true);
    const auto cover = button("cover", {0, 0, 960, 640});
    seconds(0.5);
    // Makes two taps at 50, 50, both accepted by the cover.
    tapFor(0.6);
    cover->remove();
    ticks(1);
    // This point is 55 to the right of the earlier taps and still counts as the same place,
    // although another button lies there. The point at 350 is far enough away to begin a new
    // series.
    EXPECT_THAT(tapFor(0.1, {105, 50}), ElementsAre());
    EXPECT_THAT(tapFor(0.1, {350, 50}), ElementsAre("far"));
}

TEST_F(RepeatTapFilterTest, TracksTwoSeriesAtOnce) {
    static constexpr Point THERE{350, 50};
    button("plain");
    button("costly", {300, 0, 100, 100})->setCostly(true);
    const auto cover = button("cover", {0, 0, 960, 640});
    seconds(0.5);
    // Each place gets a tap about every half second, with a tap at the other place in between. A
    // filter that knew only the latest tap would take each one for a new series and let the costly
    // button accept it.
    const auto tapInTurn = [this] {
        events.clear();
        for (int i = 0; i < 5; ++i) {
            for (const Point at : {HERE, THERE}) {
                tap(at);
                seconds(0.25);
            }
        }
    };
    tapInTurn();
    cover->remove();
    ticks(1);
    tapInTurn();
    EXPECT_THAT(events, ElementsAre("plain", "plain", "plain", "plain", "plain"));
}

TEST_F(RepeatTapFilterTest, AcceptsDragsOnAListThatHasJustAppeared) {
    const auto list = scene->add(create<ScrollView>(Size{200, 200}));
    list->setInnerSize({400, 200});
    list->content()->add(button("item"));
    // There is no wait after the list is added: dragging is harmless, so it must work at once. The
    // finger moves from 50 to 10 and is never lifted, so the item gets no tap.
    director.pointerDown(HERE);
    for (int x = 50; x > 0; x -= 10) {
        director.pointerMove({static_cast<float>(x), 50});
        ticks(1);
    }
    EXPECT_GT(list->percent(), 0);
    EXPECT_THAT(events, ElementsAre());
}

}  // namespace
}  // namespace engine
