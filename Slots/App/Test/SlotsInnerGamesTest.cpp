#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Test/TestBaseScene.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/Test/TournamentSamples.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsBigWinWidget.h"
#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"
#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"
#include "Slots/App/View/InnerGames/SlotsBonusBeginWidget.h"
#include "Slots/App/View/InnerGames/SlotsBonusWinWidget.h"
#include "Slots/App/View/InnerGames/SlotsGuessPoker.h"
#include "engine/skeleton/Skeleton.h"
#include "host/view/RXPromptView.h"

namespace slots {

// Tests celebrations, bonus pages and the double-up game, each by itself. Backspace removes most of them.
class SlotsInnerGamesTest : public TestBaseScene {
  public:
    void init() override;
    void onEnter() override;
    void onExit() override;

  private:
    void addPageButtons();
    void show(const Ref<Node>& widget, int z = 1);
    void removeWidgets();
    void displayBonusWidget();
    void displayBonusItemRain();
    void displayGemRain();
    void displayMissingBonus();
    void displayGuessPoker();

    TournamentSheets sheets_;
    Ref<SlotsBaseGameView> screen_;
    std::vector<Weak<Node>> widgets_;
};

namespace {
const bool registered = TestBaseScene::add<SlotsInnerGamesTest>("SlotsInnerGamesTest");
constexpr Chips WIN = 1000;
constexpr int ABOVE_PAGES = 2;
const auto KEEP_OPEN = [] {};  // exit callback: pages stay open after their end
}  // namespace

void SlotsInnerGamesTest::init() {
    printAppStateMessage("SlotsInnerGamesTest -> ctor()");
    TestBaseScene::init();
    TestMachine::ensurePrepared();
    screen_ = TestMachine::addHiddenGameView(*this);
    addPageButtons();
    for (std::size_t i = 0; i < TOURNAMENT_SAMPLES.size(); ++i) {
        const auto& sample = TOURNAMENT_SAMPLES[i];
        addTestButton(i < 3 ? 1 : 2, sample.title, [this, &sample] { add(sample.make(), 1); });
    }
    addTestButton(2, "Gem Rain", [this] { displayGemRain(); });
    addTestButton(2, "Bonus To Come", [this] { displayMissingBonus(); });
    // Receives keys before all pages, which consume the back key.
    add(create<Node>(), ABOVE_PAGES)->onKey([this](KeyEvent& event) {
        if (event.key == Key::Backspace) removeWidgets();
        closeOnBackKey(event);
    });
}

void SlotsInnerGamesTest::addPageButtons() {
    addTestButton(0, "Bonus Widget", [this] { displayBonusWidget(); });
    addTestButton(0, "Big Win", [this] { show(create<SlotsBigWinWidget>(WIN)); });
    addTestButton(0, "Bonus Win", [this] { show(create<SlotsBonusWinWidget>(KEEP_OPEN, WIN, *screen_)); });
    addTestButton(0, "Bonus Gold Rain", [this] { displayBonusItemRain(); });
    addTestButton(0, "Bonus Begin", [this] { show(create<SlotsBonusBeginWidget>(KEEP_OPEN)); });
    addTestButton(0, "Bonus End",
                  [this] { add(create<SlotsBaseBonusEndWidgetLocalized>(KEEP_OPEN, 888, *screen_), 1); });
    addTestButton(1, "Guess Poker", [this] { displayGuessPoker(); });
    addTestButton(1, "Mega Win", [this] { show(create<SlotsMegaWinWidget>(WIN)); });
    addTestButton(1, "5 of kind", [this] { show(create<SlotsFiveKindEffectWidget>()); });
}

void SlotsInnerGamesTest::onEnter() {
    TestBaseScene::onEnter();
    printAppStateMessage("SlotsInnerGamesTest -> onEnter()");
}

void SlotsInnerGamesTest::onExit() {
    printAppStateMessage("SlotsInnerGamesTest -> onExit()");
    TestBaseScene::onExit();
}

void SlotsInnerGamesTest::show(const Ref<Node>& widget, int z) {
    add(widget, z);
    widgets_.push_back(widget);
}

void SlotsInnerGamesTest::removeWidgets() {
    for (const auto& each : std::exchange(widgets_, {})) {
        if (const auto widget = each.lock()) widget->remove();
    }
}

void SlotsInnerGamesTest::displayBonusWidget() {
    const auto skeleton = create<Skeleton>("Slots/slotZombie/resources/Spine/animation11");
    skeleton->setPosition(300, screenSize().height / 2);
    skeleton->play("animation3", true);
    add(skeleton, 1);
}

void SlotsInnerGamesTest::displayBonusItemRain() {
    const auto rain = create<SlotsItemRain>(SlotsItemRain::Piece::Coin);
    rain->isRain = false;
    rain->startRain();
    show(rain);
}

void SlotsInnerGamesTest::displayGemRain() {
    const auto rain = create<SlotsItemRain>(SlotsItemRain::Piece::Gem);
    rain->setRainWidth(screenSize().width / 3, screenSize().width * 2 / 3);
    rain->startRain();
    show(rain);
}

// Shows the placeholder for a bonus game that isn't built yet. It ends like a game that the server has
// refused.
void SlotsInnerGamesTest::displayMissingBonus() {
    const auto& make = *BonusGamePages::all().find("SlotsMiniBonusWidget");
    show(make(*screen_, [this](Chips win) {
        removeWidgets();
        host::RXPromptView::show("The game has ended with " + std::to_string(win));
    }));
}

void SlotsInnerGamesTest::displayGuessPoker() {
    const auto table = add(create<Sprite>("Slots/slotCake/resources/Slots_bg_gamble.png"), -2);
    table->setPosition(screenSize().center());
    show(create<SlotsGuessPoker>(*screen_), -1);
}

}  // namespace slots
