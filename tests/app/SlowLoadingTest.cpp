// Pages whose pictures come late, as from a slow disk.
#include <algorithm>
#include <memory>

#include "Slots/App/View/Base/PushedWidget.h"
#include "tests/app/MachinePlaythrough.h"

namespace app {
namespace {

// Tells that the page which it lies on has been drawn.
struct Mark : engine::Node {
    explicit Mark(int& drawnMarks) : drawn(drawnMarks) { setName("mark"); }
    void draw(engine::Canvas&) override { ++drawn; }
    int& drawn;
};

struct LatePagesTest : MachineJourneyTest {
    LatePagesTest() : MachineJourneyTest(options()) { look(); }

    static Options options() {
        Options options = app::seen("slotPirate");
        options.lateness = 6;
        return options;
    }

    // After each tick: a page that is awaited follows the one before at once.
    void look() {
        auto& director = game.engine().director();
        drawn_ = 0;
        const bool isOpen = markPages(*director.runningScene());
        if (director.isAwaiting()) {
            game.engine().drawFrame();
            waits += wasCovered_;
            EXPECT_TRUE(drawn_ > 0 || !wasCovered_) << "the machine flashes up between two pages";
        }
        wasCovered_ = isOpen || drawn_ > 0;
        director.defer([this] { look(); });
    }

    bool markPages(engine::Node& node) {
        bool isOpen = false;
        const auto now = node.children();
        for (const auto& child : now) isOpen |= markPages(*child);
        const bool isPage = dynamic_cast<slots::PushedWidget*>(&node) && node.running() && node.shown();
        if (isPage && !node.childByName("mark")) node.add(engine::create<Mark>(drawn_));
        return isOpen || isPage;
    }

    int waits = 0;  // frames between two pages

  private:
    int drawn_ = 0;
    bool wasCovered_ = false;
};

TEST_F(LatePagesTest, AreWaitedForBehindThePageBefore) {
    learnScreen();
    playOn();
    spin("freespin");
    spin("bonus");
    EXPECT_GT(waits, 12);
}

}  // namespace
}  // namespace app
