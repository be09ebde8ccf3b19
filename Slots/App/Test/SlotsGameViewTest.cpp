#include <fmt/format.h>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Test/TestRoomScene.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFarmPlayerPanel.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsChipsCounter.h"
#include "Slots/App/View/Public/SlotsPlayerSprite.h"
#include "Slots/App/View/Public/TopBar.h"
#include "Slots/App/View/Tournament/SlotsFlowLevelJackpotItem.h"
#include "Slots/App/View/Tournament/SlotsTournamentBottomBar.h"
#include "Slots/App/View/Tournament/SlotsTournamentTopBar.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/OnlineUserModel.h"

namespace slots {

namespace {

class TestSeats : public SlotsFarmPlayerPanel {
  public:
    using SlotsFarmPlayerPanel::players;
    using SlotsFarmPlayerPanel::SlotsFarmPlayerPanel;
};

class TestGameView : public SlotsBaseGameView {
  public:
    Ref<TestSeats> seats;

  protected:
    Ref<PlayerPanel> createPlayerPanel() override { return seats = create<TestSeats>(*this); }
};

constexpr float SEATS_WIDTH = 190;

// Button for a spin, and the numbers that force its result on the server.
struct ForcedSpin {
    const char* title;
    std::vector<int> outcome;
};
const std::vector<ForcedSpin> SPINS{{"spin bonus", {3, 3, 7, 3, 3}},
                                    {"spin scatter", {1, 9, 6, 8, 1}},
                                    {"spin wild", {30, 30, 30, 30, 30}},
                                    {"spin bigWin", {15, 15, 15, 15, 15}},
                                    {"spin megaWin", {0, 0, 0, 12, 12}}};

}  // namespace

// Tests a whole machine screen: spins with a chosen result, players in their seats, and the pages of the
// level jackpot and of the free spin result.
class SlotsGameViewTest : public TestRoomScene {
  public:
    void init() override;
    void onExit() override;

  private:
    void startSpin(const std::vector<int>& outcome);
    void addPlayer();
    void setChips();
    void showBigWin();
    void showLevelJackpot();
    void showFreeSpinResultView();

    Ref<TestGameView> gameView_;
    // Pictures of the tournament's bars, which the level jackpot needs.
    const ScopedSpriteSheet tournamentSheet_{"Slots/tournament/SlotsTournament.plist"};
    int playerCount_ = 0;
    Chips chips_ = 100;
};

namespace {
const bool registered = TestBaseScene::add<SlotsGameViewTest>("SlotsGameViewTest");
}

void SlotsGameViewTest::init() {
    TestRoomScene::init();
    for (const ForcedSpin& spin : SPINS) {
        addTestButton(0, spin.title, [this, &spin] { startSpin(spin.outcome); });
    }
    addTestButton(1, "add a player", [this] { addPlayer(); });
    addTestButton(1, "set chips", [this] { setChips(); });
    addTestButton(1, "big win", [this] { showBigWin(); });
    addTestButton(1, "hold chips back",
                  [this] { gameView_->topBar->chips->setDelayAddingChips("test", 500); });
    addTestButton(1, "release chips", [this] { gameView_->topBar->chips->cleanDelayAddingChips(); });
    addTestButton(2, "level jackpot", [this] { showLevelJackpot(); });
    addTestButton(2, "free spin result", [this] { showFreeSpinResultView(); });
    addTestButton(2, "online players", [this] {
        gameView_->loadOnlinePanel();
        gameView_->addShowOnlineUserFlow();
    });
    gameView_ = add(create<TestGameView>(), -1);
    // Adds the seats, which machines in themed worlds lack.
    if (!gameView_->seats) gameView_->loadPlayerPanel();
    gameView_->seats->setX(screenSize().width - SEATS_WIDTH);
}

void SlotsGameViewTest::onExit() {
    state().tournament.reset();  // in case the step that does this has not run yet
    TestRoomScene::onExit();
}

void SlotsGameViewTest::startSpin(const std::vector<int>& outcome) {
    if (serviceClientForName(SlotsAppName)->getPlayerId() == 0)
        return host::ScriptProxy::printDebugInfoOnScreen("Spins need \"Login\" and \"Enter room\" first");
    if (gameView_->checkCanPlay()) gameView_->bottomBar->spinWithOutcome(outcome);
}

void SlotsGameViewTest::addPlayer() {
    auto& random = Engine::get().random();
    ++playerCount_;
    host::OnlineUserModel player;
    player.setUserId(std::to_string(random.whole(1, 10000)));
    player.setNickname(fmt::format("test man{}", playerCount_));
    player.setIcon(std::to_string(random.whole(1, 10)));
    player.setVipLevel(random.whole(0, 3));
    player.setChipsNumber(100 + playerCount_);
    gameView_->seats->addPlayer(player);
}

void SlotsGameViewTest::setChips() {
    if (gameView_->seats->players.empty()) return;
    gameView_->seats->players.front()->setChips(chips_);
    chips_ += 100;
}

void SlotsGameViewTest::showBigWin() {
    if (!gameView_->seats->players.empty()) gameView_->seats->players.front()->showBigWin();
}

// Shows a level jackpot of a tournament. Its gems belong to the bars of the tournament screen, which are
// added only for this test.
void SlotsGameViewTest::showLevelJackpot() {
    constexpr int LEVEL = 1;
    SlotsBaseGameView& view = *gameView_;
    if (view.workflow.getFlowByName("Level Jackpot")) return;
    state().tournament.emplace();
    const auto top = view.add(create<SlotsTournamentTopBar>(view), SlotsWidgetZIndex::TopBar);
    const auto bottom = view.add(create<SlotsTournamentBottomBar>(view), SlotsWidgetZIndex::BottomBar);
    view.workflow.addFlow(create<SlotsFlowLevelJackpotItem>(LEVEL, *top, *bottom))->delayTime = 2;
    view.workflow.addHandlerFlow(
        {.name = "tournament bars", .sort = SlotsWorkflowSort::LevelJackpot + LEVEL + 1}, [top, bottom] {
            top->remove();
            bottom->remove();
            state().tournament.reset();
        });
}

void SlotsGameViewTest::showFreeSpinResultView() {
    const auto* page = SlotsGameFactory::endPage();
    if (!page) return;
    gameView_->workflow.addPushFlow({.name = "free spin result"},
                                    [this, page] { return (*page)(*gameView_, 0); });
}

}  // namespace slots
