/*
 * Drives a SlotsWorkflow of its own by hand, so that steps can be queued, run and taken out with
 * buttons. init creates the hidden game view first, because the workflow is built on it; that view
 * doesn't run its own queue. update then advances the workflow and shows the name of the step at
 * the end of its list, so the label follows the queue while the scene's update is scheduled.
 */
#include <array>

#include "Common/GameLog.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsWorkflow.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

namespace {

struct SampleStep {
    const char* name;
    int sort;
};
// The names also serve as keys: AddPushFlow queues steps under them and removeHandler removes
// steps by them.
constexpr std::array STEPS{SampleStep{"5 Of A Kind", 1}, SampleStep{"Big Win", 2},
                           SampleStep{"Level Jackpot", 3}, SampleStep{"Bonus game", 4},
                           SampleStep{"Scatter", 6}};

}  // namespace

// Tests a separate result queue: steps with a delay, a step that removes them, and the name of the next step.
class SlotsWorkflowTest : public TestBaseScene {
  public:
    void init() override;
    void update(double dt) override;

  private:
    void AddPushFlow();
    void AddHandlerFlow();
    void removeHandler();
    void removeNext();

    Ref<SlotsBaseGameView> screen_;
    // Declared after screen_ and so destroyed before it, while the view it was built on is still
    // held.
    std::unique_ptr<SlotsWorkflow> workflow_;
    Ref<Label> nextStepLabel_;
    std::size_t nextStep_ = 0;
};

namespace {
// Initialising this constant registers the scene; the value itself isn't read.
const bool registered = TestBaseScene::add<SlotsWorkflowTest>("SlotsWorkflowTest");
}

void SlotsWorkflowTest::init() {
    TestBaseScene::init();
    addTestButton(1, "add push effect", [this] { AddPushFlow(); });
    addTestButton(1, "add handler", [this] { AddHandlerFlow(); });
    addTestButton(1, "remove next", [this] { removeNext(); });
    addTestButton(0, "start update", [this] { scheduleUpdate(); });
    addTestButton(0, "end update", [this] { unscheduleUpdate(); });
    nextStepLabel_ = add(create<Label>("None", GLOBAL_FONT_NAME_IOS(), 32.F));
    nextStepLabel_->setPosition(480, 100);
    screen_ = TestMachine::addHiddenGameView(*this);
    workflow_ = std::make_unique<SlotsWorkflow>(*screen_);
}

void SlotsWorkflowTest::update(double dt) {
    workflow_->update(dt);
    const auto& steps = workflow_->flowItemsList();
    // The next step is at the back of the list. back() needs a list that isn't empty, hence the
    // check.
    nextStepLabel_->setText(steps.empty() ? "None" : steps.back()->name);
}

void SlotsWorkflowTest::AddPushFlow() {
    constexpr double DELAY_SECONDS = 2;
    // The counter keeps growing and the remainder picks the sample: on the sixth press it is 5,
    // and 5 % 5 = 0 gives "5 Of A Kind" again.
    const SampleStep& step = STEPS[nextStep_++ % STEPS.size()];
    workflow_->addFlow(create<SlotsFlowPushEffectItem>(
        StepOptions{.name = step.name, .sort = step.sort, .delay = DELAY_SECONDS}, [] { return nullptr; }));
    printGameLog("0---workflow count: {}, name: {}", workflow_->flowItemsList().size(), step.name);
}

void SlotsWorkflowTest::AddHandlerFlow() {
    // Its name isn't in STEPS, so removeHandler doesn't remove this step while its own handler is
    // running.
    workflow_->addFlow(create<SlotsFlowHandlerItem>(StepOptions{.name = "remove handler", .sort = 1},
                                                    [this] { removeHandler(); }));
}

void SlotsWorkflowTest::removeHandler() {
    for (const SampleStep& step : STEPS) workflow_->removeFlowsByName(step.name);
}

void SlotsWorkflowTest::removeNext() {
    if (workflow_->flowItemsList().empty()) return;
    // Takes the same end of the list as the label, so the step that goes is the one last shown.
    workflow_->removeFlow(workflow_->flowItemsList().back());
}

}  // namespace slots
