#include "Common/GameLog.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/Test/SitAndGoRoom.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/Test/TournamentSamples.h"
#include "Slots/App/View/Tournament/SlotsTournamentBeginView.h"
#include "Slots/App/View/Tournament/SlotsTournamentHistoryView.h"
#include "Slots/App/View/Tournament/SlotsTournamentMachineListView.h"
#include "Slots/App/View/Tournament/SlotsTournamentTypeListView.h"

namespace slots {

namespace {

constexpr Id RACE = 3;
const TournamentMachine OFFERED{.machineId = 1,
                                .raceDuration = 60,
                                .raceCost = 500,
                                .raceCredits = 5000,
                                .raceScore = 4500,
                                .raceBet = 4,
                                .isPlay = false,
                                .racePlayCount = 0};
const TournamentHistoryEntry FINISHED{.historyId = 4000040,
                                      .raceId = RACE,
                                      .machineId = 1,
                                      .userRank = 1,
                                      .userPrize = 450,
                                      .userScore = 5000,
                                      .raceTime = 1442393493,
                                      .playerNum = 1};

}  // namespace

// Tests the pop-ups of tournaments and the pages that lead to them. The server responds to their requests.
class SlotsTournamentTest : public TestBaseScene {
  public:
    void init() override {
        TestBaseScene::init();
        TestMachine::ensurePrepared();
        printAppStateMessage("SlotsTournamentTest -> ctor()");
        onKey([](KeyEvent& event) { closeOnBackKey(event); });
        for (const auto& sample : TOURNAMENT_SAMPLES)
            addTestButton(0, sample.title, [this, &sample] { add(sample.make(), 1); });
        addTestButton(1, "type list", [this] { add(create<SlotsTournamentTypeListView>(*this), 1); });
        addTestButton(1, "machine list", [this] { add(create<SlotsTournamentMachineListView>(RACE), 1); });
        addTestButton(1, "begin view", [this] { add(create<SlotsTournamentBeginView>(OFFERED, RACE), 1); });
        addTestButton(1, "history detail",
                      [this] { add(create<SlotsTournamentHistoryDetailView>(FINISHED), 1); });
        addTestButton(1, "history view", [this] { add(create<SlotsTournamentHistoryView>(), 1); });
        addTestButton(1, "sit-and-go room", [] { enterSitAndGoRoom(1); });
    }
    void onEnter() override {
        TestBaseScene::onEnter();
        printAppStateMessage("SlotsTournamentTest -> onEnter()");
        responses_.registerPlayHandlers();
    }
    void onExit() override {
        printAppStateMessage("SlotsTournamentTest -> onExit()");
        responses_.unregisterPlayHandlers();
        TestBaseScene::onExit();
    }

  private:
    SlotsResponseHandler responses_;
    TournamentSheets sheets_;
};

namespace {
const bool registered = TestBaseScene::add<SlotsTournamentTest>("SlotsTournamentTest");
}

}  // namespace slots
