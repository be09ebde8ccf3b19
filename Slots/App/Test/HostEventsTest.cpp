#include "Common/GameUtil.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/Test/HostEventSamples.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/HostContext.h"
#include "host/session/SessionManager.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

using Place = HostEventSample::Place;

bool isInMachine(const HostEventSample& sample) {
    return sample.place == Place::Machine || sample.place == Place::LobbyMachine;
}

// Raises an event when the place that handles it is on the screen, and again when its button is tapped. It
// stays on top of all pages, and its back button returns to the list of events.
class EventOverlay : public Node {
  public:
    explicit EventOverlay(const HostEventSample& sample) : sample_(sample) {}

    void init() override {
        addButton("Back", 60, [this] { leave(); });
        addButton(sample_.title, 160, [this] { raise(); });
        onBackKey(*this, [this] { leave(); });
        scheduleUpdate();
    }

    void update(double dt) override {
        time_ += dt;
        if (isRaised_ || !isReady()) return;
        isRaised_ = true;
        raise();
    }

  private:
    // Does nothing while a page is open, as the event would open another one on top.
    void raise() const {
        if (!host::ModalViewManager::sharedInstance().topWidget()) sample_.raise();
    }

    void addButton(const std::string& title, float x, std::function<void()> handler) {
        constexpr float UNDER_TOP_BAR = 90;
        const auto button = add(TestBaseScene::createButton(title, std::move(handler)));
        button->setScale(0.4F);
        button->setPosition(x, screenSize().height - UNDER_TOP_BAR);
    }

    bool isReady() const {
        constexpr double HALL_OPENING_SECONDS = 2;
        if (!isInMachine(sample_)) return time_ > HALL_OPENING_SECONDS;
        const auto machine = app().stateManager ? app().stateManager->gameView.lock() : nullptr;
        if (!machine || machine->workflow.getFlowByName(SlotsStep::EnterRoom)) return false;
        const bool hasPendingBonusGame = machine->workflow.getFlowByName(SlotsStep::BonusGame) != nullptr;
        return hasPendingBonusGame || machine->isIdle();
    }

    void leave() {
        Engine::get().director().popScene();
        sample_.cleanUp();
        remove();
    }

    const HostEventSample& sample_;
    double time_ = 0;
    bool isRaised_ = false;
};

bool isSupported(const HostEventSample& sample) {
    const bool hasWorlds = !host::HostContext::get().options().edition.empty();
    return sample.place == Place::Machine || hasWorlds == (sample.place == Place::World);
}

void openSample(const HostEventSample& sample) {
    gameData().init();
    // Skips the daily wheel, which would cover the place that handles the event.
    host::SessionManager::sharedManager().releaseDailyBonusModel();
    sample.prepare();
    Director& director = Engine::get().director();
    director.pushScene(create<Scene>());  // the place replaces this empty scene; the menu stays below it
    if (isInMachine(sample)) {
        SceneArgs machine;
        machine.machineName = TestMachine::ROOM;
        GameUtil::replaceScene("SlotsGameScene", machine);
    } else {
        edition().openHall({});
    }
    director.overlay()->add(create<EventOverlay>(sample));
}

}  // namespace

// Buttons for events that a host may send.
class HostEventsTest : public TestBaseScene {
  public:
    void init() override {
        constexpr int ROWS = 7;
        TestBaseScene::init();
        int count = 0;
        for (const HostEventSample& sample : hostEventSamples()) {
            if (isSupported(sample))
                addTestButton(count++ / ROWS, sample.title, [&sample] { openSample(sample); });
        }
    }
};

namespace {
const bool registered = TestBaseScene::add<HostEventsTest>("HostEventsTest");
}

}  // namespace slots
