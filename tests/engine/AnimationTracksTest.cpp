#include "engine/skeleton/AnimationTracks.h"

#include <gmock/gmock.h>

#include <functional>

namespace engine {
namespace {

using testing::ElementsAreArray;

struct Tracks {
    SkeletonData::Animation win{1.0, {}, {}, {{0.0, "start"}, {0.4, "coin"}, {0.4, "bell"}, {1.0, "last"}}};
    SkeletonData::Animation idle{0.5, {}, {}, {{0.25, "blink"}}};
    AnimationTracks tracks;
    std::vector<std::string> calls;
    bool isRemoved = false;

    Tracks() {
        tracks.callbacksDisabled = [this] { return isRemoved; };
        tracks.onEnd = [this](int track, const std::string& name) {
            calls.push_back("END " + std::to_string(track) + " " + name);
        };
        tracks.onEvent = [this](int, const std::string& name) { calls.push_back(name); };
    }
    AnimationTracks::Entry entry(const std::string& name, bool loop) const {
        const auto* animation = name == "win" ? &win : name == "idle" ? &idle : nullptr;
        return {name, animation, loop};
    }
    void set(const std::string& name, bool loop = false, int track = 0) {
        tracks.set(track, entry(name, loop));
    }
    void queue(const std::string& name, bool loop = false) { tracks.queue(0, entry(name, loop)); }
    void step(double seconds) { tracks.step(seconds); }
    void mark(const std::string& text) { calls.push_back(text); }
};

struct Case {
    const char* name;
    std::function<void(Tracks&)> play;
    std::vector<std::string> calls;
};

std::ostream& operator<<(std::ostream& out, const Case& rule) {
    return out << rule.name;
}

const Case CASES[] = {
    {"EventsComeInOrderWithOneEnd",
     [](Tracks& t) { t.set("win"), t.step(0.3), t.step(5), t.step(5); },
     {"start", "coin", "bell", "last", "END 0 win"}},
    {"LoopEndsOnlyWhenItIsReplaced",
     [](Tracks& t) { t.set("idle", true), t.step(1.1), t.mark("set"), t.set("win"), t.mark("done"); },
     {"blink", "blink", "set", "END 0 idle", "done"}},
    {"FinishedAnimationEndsOnlyOnce",
     [](Tracks& t) { t.set("idle"), t.step(1), t.tracks.clear(0); },
     {"blink", "END 0 idle"}},
    {"QueuedAnimationCanStartInTheMiddle",
     [](Tracks& t) {
         auto later = t.entry("idle", true);
         later.seek(0.8);
         t.set("win"), t.tracks.queue(0, later), t.step(1), t.mark("-"), t.step(0.4);
     },
     {"start", "coin", "bell", "last", "END 0 win", "-"}},
    {"QueuedAnimationGetsTheLeftoverTime",
     [](Tracks& t) {
         t.set("idle"), t.queue("win"), t.step(1), t.mark(std::to_string(t.tracks.current(0)->time));
     },
     {"blink", "END 0 idle", "start", "coin", "bell", "0.500000"}},
    {"QueuedAnimationWaitsForTheEndOfTheLoop",
     [](Tracks& t) {
         t.set("idle", true), t.step(0.6), t.queue("win"), t.step(0.3), t.mark("-"), t.step(0.1);
     },
     {"blink", "blink", "-", "END 0 idle", "start"}},
    {"QueueStartsImmediatelyOnAnEmptyTrack", [](Tracks& t) { t.queue("idle"), t.step(0.3); }, {"blink"}},
    {"AdvanceRaisesNoEvents",
     [](Tracks& t) { t.set("win"), t.tracks.advance(100), t.mark("-"), t.step(0.01); },
     {"-", "END 0 win"}},
    {"MissingAnimationEndsAtTheNextUpdate",
     [](Tracks& t) { t.set("nothing"), t.mark("-"), t.step(0.01), t.step(1); },
     {"-", "END 0 nothing"}},
    {"AnimationSetByTheCallerOverridesThatOfTheHandler",
     [](Tracks& t) {
         t.tracks.onEnd = [&t](int, const std::string& name) { t.mark("END " + name), t.set("idle", true); };
         t.set("win"), t.set("nothing", true), t.mark(t.tracks.current(0)->name);
     },
     {"END win", "nothing"}},
    {"HandlerCanReplaceItself",
     [](Tracks& t) {
         t.tracks.onEnd = [&t, word = std::string(100, 'x')](int, const std::string&) {
             t.tracks.onEnd = [&t](int, const std::string& name) { t.mark(name); };
             t.mark(std::to_string(word.size()));  // the captured text must still exist
         };
         t.set("nothing"), t.step(0.01), t.set("idle"), t.step(1);
     },
     {"100", "blink", "idle"}},
    {"NoHandlerIsCalledAfterRemoval",
     [](Tracks& t) {
         t.tracks.onEvent = [&t](int, const std::string& name) { t.mark(name), t.isRemoved = true; };
         t.set("win"), t.set("idle", false, 1), t.step(5), t.tracks.clear(1);
     },
     {"start"}},
};

class AnimationTracksTest : public testing::TestWithParam<Case> {};

TEST_P(AnimationTracksTest, ReportsEventsAndEndsInOrder) {
    Tracks t;
    GetParam().play(t);
    EXPECT_THAT(t.calls, ElementsAreArray(GetParam().calls));
}

INSTANTIATE_TEST_SUITE_P(Rules, AnimationTracksTest, testing::ValuesIn(CASES),
                         [](const auto& rule) { return std::string(rule.param.name); });

TEST(AnimationTracks, RunningAnimationsOverrideFinishedOnes) {
    Tracks t;
    t.set("win", false, 3);
    t.set("idle", true, 0);
    ASSERT_EQ(t.tracks.entriesByPriority().back()->name, "win");  // a higher track overrides lower ones
    t.step(1.5);
    EXPECT_EQ(t.tracks.entriesByPriority().back()->name, "idle");
}

}  // namespace
}  // namespace engine
