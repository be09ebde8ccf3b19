#include <fmt/format.h>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

namespace {

class TestReels : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;
    using SlotsSpinItemsWidget::stopDelay;
};

}  // namespace

// Tests the reels alone, started and stopped by buttons.
class SlotsSpinItemsTest : public TestBaseScene {
  public:
    void init() override {
        TestBaseScene::init();
        addTestButton(0, "start spin", [this] { reels_->startSpin(); });
        addTestButton(0, "get result", [this] { reels_->receiveResultMessage(); });
        addTestButton(0, "test delay", [this] { showStopDelays(); });
        screen_ = TestMachine::addHiddenGameView(*this);
        reels_ = add(create<TestReels>(*screen_), -1);
        reels_->setPosition(screenSize().center() + TestMachine::BESIDE_BUTTONS);
    }

  private:
    void showStopDelays() {
        std::string delays = "seconds from the result to the stop:";
        for (int column = 1; column <= reels_->tableColumnCount; ++column)
            delays += fmt::format(" {:.1f}", reels_->stopDelay(column));
        printTestMessage("{}", delays);
    }

    Ref<SlotsBaseGameView> screen_;
    Ref<TestReels> reels_;
};

namespace {
const bool registered = TestBaseScene::add<SlotsSpinItemsTest>("SlotsSpinItemsTest");
}

}  // namespace slots
