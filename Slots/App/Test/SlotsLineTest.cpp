#include "Slots/App/AppContext.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"

namespace slots {

namespace {

// Draws only the lines that the test adds.
class TestLines : public SlotsLineContainer {
  public:
    using SlotsLineContainer::addOneLine;
    using SlotsLineContainer::SlotsLineContainer;
    void draw(Canvas& canvas) override { drawAllLines(canvas); }
};

}  // namespace

// Tests the pay lines alone.
class SlotsLineTest : public TestBaseScene {
  public:
    void init() override {
        TestBaseScene::init();
        addTestButton(0, "add one line", [this] { drawOneLine(); });
        addTestButton(0, "clearline", [this] { clearLines(); });
        screen_ = TestMachine::addHiddenGameView(*this);
        lines_ = add(create<TestLines>(*screen_), -1);
        lines_->setPosition(screenSize().center() + TestMachine::BESIDE_BUTTONS);
    }

  private:
    void drawOneLine() {
        const int count = static_cast<int>(config().betLineConfig.size());
        if (lineCount_ < count) lines_->addOneLine(++lineCount_);
    }
    void clearLines() {
        lines_->clearLines();
        lineCount_ = 0;
    }

    Ref<SlotsBaseGameView> screen_;
    Ref<TestLines> lines_;
    int lineCount_ = 0;
};

namespace {
const bool registered = TestBaseScene::add<SlotsLineTest>("SlotsLineTest");
}

}  // namespace slots
