#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Edition.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/Test/TestRoomScene.h"
#include "Slots/App/Test/TournamentSamples.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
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
#include "host/HostEvents.h"
#include "host/view/RXPromptView.h"

namespace slots {

// Celebrations, bonus pages and the double-up game, each by itself. Backspace clears the stage.
class SlotsInnerGamesTest : public TestRoomScene {
  public:
    void init() override;
    void onEnter() override;
    void update(double dt) override;

  protected:
    void onKeyReleased(KeyEvent& event) override;

  private:
    void addPageButtons();
    void show(const Ref<Node>& widget, int z = 1);
    void clearStage();
    void displayBonusWidget();
    void displayBonusItemRain();
    void displayGemRain();
    void displayMissingBonus();
    void displayGuessPoker();
    void endGuessPoker(const host::GameServiceErrorOrSuccessResponseMessage& result);

    TournamentSheets sheets_;
    Ref<SlotsBaseGameView> screen_;
    std::vector<Weak<Node>> widgets_;
};

namespace {
const bool registered = TestBaseScene::add<SlotsInnerGamesTest>("SlotsInnerGamesTest");
constexpr Chips WIN = 1000;
const std::vector<int> BIG_WIN{15, 15, 15, 15, 15};  // stops of the reels

// The farm's bonus games begin without such a page, so another machine lends its own.
class SampleBonusBegin : public SlotsBonusBeginWidget {
  public:
    using SlotsBonusBeginWidget::SlotsBonusBeginWidget;

  protected:
    std::string getWidgetJsonName() const override { return "Slots/slotSoccer/Slots_BonusStart"; }
    void loadUI() override {
        SlotsBonusBeginWidget::loadUI();
        const auto page = need(*mainWidget, "imgBg");
        SlotsFreeSpinPageParts::addText(*page, "Slots_bonus_start_title.png", Point{0, 168});
        SlotsFreeSpinPageParts::addText(*page, "Slots_bonus_start_content.png", Point{0, -168});
    }

  private:
    const SheetInUse sheet_{"Slots/slotSoccer/resources/slotSoccer.plist"};
    const SheetInUse texts_{machineResource("slotSoccer", localizedPath() + "slot_text.plist")};
};

// Likewise stage and words of this one.
class SampleBonusWin : public SlotsBonusWinWidget {
  public:
    using SlotsBonusWinWidget::SlotsBonusWinWidget;

  private:
    const SheetInUse sheet_{"Slots/slotCircus/resources/slotCircus.plist"};
    const SheetInUse texts_{machineResource("slotCircus", localizedPath() + "slot_text.plist")};
};
}  // namespace

void SlotsInnerGamesTest::init() {
    TestRoomScene::init();
    screen_ = TestMachine::addBareScreen(*this);
    addPageButtons();
    listen<SlotsSpinResultMessage>(app().notificationCenter, [this](const auto&) { displayGuessPoker(); });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(
        host::events(), [this](const auto& result) { endGuessPoker(result); });
    for (std::size_t i = 0; i < TOURNAMENT_SAMPLES.size(); ++i) {
        const auto& sample = TOURNAMENT_SAMPLES[i];
        addTestButton(i < 3 ? 1 : 2, sample.title, [this, &sample] { show(sample.make()); });
    }
}

void SlotsInnerGamesTest::addPageButtons() {
    const auto end = [this] { clearStage(); };
    addTestButton(0, "Bonus Widget", [this] { displayBonusWidget(); });
    addTestButton(0, "Big Win", [this] { show(create<SlotsBigWinWidget>(WIN)); });
    addTestButton(0, "Bonus Win", [this, end] { show(create<SampleBonusWin>(end, WIN, *screen_)); });
    addTestButton(0, "Bonus Gold Rain", [this] { displayBonusItemRain(); });
    addTestButton(2, "Gem Rain", [this] { displayGemRain(); });
    addTestButton(0, "Bonus Begin", [this, end] { show(create<SampleBonusBegin>(end)); });
    addTestButton(0, "Bonus End",
                  [this, end] { show(create<SlotsBaseBonusEndWidgetLocalized>(end, 888, *screen_)); });
    addTestButton(0, "Bonus To Come", [this] { displayMissingBonus(); });
    // Only what a spin has won can be doubled.
    addTestButton(1, "Guess Poker", [] {
        state().wantedStops = BIG_WIN;
        edition().startSpin();
    });
    addTestButton(1, "Mega Win", [this] { show(create<SlotsMegaWinWidget>(WIN)); });
    addTestButton(1, "5 of kind", [this] { show(create<SlotsFiveKindEffectWidget>()); });
}

void SlotsInnerGamesTest::onEnter() {
    TestRoomScene::onEnter();
    scheduleUpdate();
}

// As the steps of a machine screen do for the pages that they show.
void SlotsInnerGamesTest::update(double dt) {
    const auto widgets = widgets_;  // a page that ends clears the stage
    for (const auto& each : widgets) {
        const auto page = std::dynamic_pointer_cast<PushedWidget>(each.lock());
        if (page && !page->gone()) page->tick(dt);
    }
}

void SlotsInnerGamesTest::onKeyReleased(KeyEvent& event) {
    if (event.key == Key::Backspace) clearStage();
    TestRoomScene::onKeyReleased(event);
}

void SlotsInnerGamesTest::show(const Ref<Node>& widget, int z) {
    add(widget, z);
    widgets_.push_back(widget);
}

void SlotsInnerGamesTest::clearStage() {
    for (const auto& each : std::exchange(widgets_, {})) {
        if (const auto widget = each.lock()) widget->remove();
    }
}

void SlotsInnerGamesTest::displayBonusWidget() {
    const auto skeleton = create<Skeleton>("Slots/slotZombie/resources/Spine/animation11");
    skeleton->setPosition(300, screenSize().height / 2);
    skeleton->play("animation2", true);
    show(skeleton);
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

// A machine whose bonus game is still to be built names this page. It ends with the sum of a refused game.
void SlotsInnerGamesTest::displayMissingBonus() {
    const auto& make = *BonusGamePages::all().find("SlotsMiniBonusWidget");
    show(make(*screen_, [this](Chips win) {
        clearStage();
        host::RXPromptView::show("The game has ended with " + std::to_string(win));
    }));
}

void SlotsInnerGamesTest::displayGuessPoker() {
    clearStage();
    const auto table = create<Sprite>(machineResource("Slots_bg_gamble.png"));
    table->setPosition(screen_->tableFg->position() + config().gamblegamePosition);
    show(table, -1);
    show(create<SlotsGuessPoker>(*screen_), -1);
}

void SlotsInnerGamesTest::endGuessPoker(const host::GameServiceErrorOrSuccessResponseMessage& result) {
    const bool isRefused = result.command == "playgamea" && !result.succeeded;
    if (isRefused || result.command == "leavegamea") clearStage();
}

}  // namespace slots
