// Test with pictures that load late, as from a slow disk.
#include <algorithm>
#include <memory>

#include "Slots/App/View/Base/PushedWidget.h"
#include "tests/app/MachinePlaythrough.h"

namespace app {
namespace {

// Node that counts how often the page that contains it is drawn.
struct DrawCounter : engine::Node {
    explicit DrawCounter(int& drawCount) : drawn(drawCount) { setName("mark"); }
    void draw(engine::Canvas&) override { ++drawn; }
    int& drawn;
};

struct SlowLoadingTest : MachinePlaythroughTest {
    SlowLoadingTest() : MachinePlaythroughTest(options()) { checkPages(); }

    static Options options() {
        Options options = app::renderedOptions("slotPirate");
        options.pageDelayTicks = 6;
        return options;
    }

    // Checks after each tick that a page stays visible until the next one has been loaded.
    void checkPages() {
        auto& director = game.engine().director();
        drawn_ = 0;
        const bool isOpen = addDrawCounters(*director.runningScene());
        if (director.isLoadingPages()) {
            game.engine().drawFrame();
            loadingFrames += wasCovered_;
            EXPECT_TRUE(drawn_ > 0 || !wasCovered_)
                << "the machine is visible for a moment between two pages";
        }
        wasCovered_ = isOpen || drawn_ > 0;
        director.defer([this] { checkPages(); });
    }

    bool addDrawCounters(engine::Node& node) {
        bool isOpen = false;
        const auto now = node.children();
        for (const auto& child : now) isOpen |= addDrawCounters(*child);
        const bool isPage =
            dynamic_cast<slots::PushedWidget*>(&node) && node.running() && node.isVisibleInTree();
        if (isPage && !node.childByName("mark")) node.add(engine::create<DrawCounter>(drawn_));
        return isOpen || isPage;
    }

    int loadingFrames = 0;  // frames between two pages

  private:
    int drawn_ = 0;
    bool wasCovered_ = false;
};

TEST_F(SlowLoadingTest, KeepsThePreviousPageUntilTheNextIsLoaded) {
    recordScreenNodes();
    playUntilIdle();
    spin("freespin");
    spin("bonus");
    EXPECT_GT(loadingFrames, 12);
}

}  // namespace
}  // namespace app
