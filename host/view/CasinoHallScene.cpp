/*
 * Builds the casino's entrance hall and starts games from it. init() lays out the banners between
 * the bonus bar and the top bar, while onEnter() runs later and tells the base class which zone
 * and game name apply. A tap on a banner hands its module to GameModuleManager. A language change
 * replaces the whole scene instead of updating its texts.
 */
#include "host/view/CasinoHallScene.h"

#include "engine/Engine.h"
#include "engine/scene/Action.h"
#include "engine/widgets/Sprite.h"
#include "host/HostEvents.h"
#include "host/app/EntryPoints.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/SoundManager.h"
#include "host/scenes/GameModuleManager.h"
#include "host/view/RXConfirmView.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallBannerItem.h"
#include "host/widget/HallBonusBar.h"
#include "host/widget/HallTopBarWidget.h"
#include "server/Protocol.h"

namespace host {

using namespace engine;

namespace {

constexpr Size CELL{224, 236};  // banner of a closed game and the gap beside it, before scaling
constexpr float OPEN_HEIGHT = 274;
constexpr float GAP = 14;
constexpr float BONUS_BAR_Y = 12;
constexpr float BONUS_BAR_TOP = 104;

// A game counts as open if an entry point is registered for its entry file. The choice of row and
// the closed look both use this test, so they agree.
bool isOpen(const GameModule& module) {
    return EntryPoints::sharedInstance().has(module.getEntryFile());
}

}  // namespace

void CasinoHallScene::init() {
    HostScene::init();
    const Size screen = screenSize();
    add(engine::create<Sprite>("Hall/HallRes/hall_background.png"))->setPosition(screen.center());
    addBanners();
    add(engine::create<HallBonusBar>())->setPosition(screen.width / 2, BONUS_BAR_Y);
    SoundManager::sharedInstance().playHallMusic();

    auto bar = add(HallTopBarWidget::create(), 10);
    bar->setPosition(0, screen.height - HallTopBarHeight);
    bar->setLogo("hall_logo.png");
    bar->setBackButtonListener([this] { confirmQuit(); });
    listen<LanguageChanged>(
        events(), [](const LanguageChanged&) { ScriptProxy::replaceScene(ScriptProxy::CASINO_HALL); });
    // Stops the event here, so that the back key only asks the question and isn't handled a second
    // time further on.
    onKey([this](KeyEvent& event) {
        if (event.key != Key::Back) return;
        event.stopPropagation();
        confirmQuit();
    });
}

// Zone and name are set before HostScene::onEnter(), so that they are in place when the base class
// runs.
void CasinoHallScene::onEnter() {
    setZone(server::HALL_ZONE);
    m_gameName = "GameHall";
    HostScene::onEnter();
}

// Places large banners for available games above small ones for closed games.
void CasinoHallScene::addBanners() {
    const Size screen = screenSize();
    // Centre of the free height between the top of the bonus bar and the lower edge of the top
    // bar.
    const float middle = (BONUS_BAR_TOP + screen.height - HallTopBarHeight) / 2;
    std::vector<Ref<GameModule>> open, closed;
    for (const auto& module : GameModuleManager::sharedInstance().modules())
        (isOpen(*module) ? open : closed).push_back(module);
    // Dividing by one more than the number of closed games leaves half a step free at both ends
    // and avoids a division by zero. On a screen 1120 wide, 9 closed games get a step of 112 and a
    // scale of 0.5.
    const float step = std::min(screen.width / static_cast<float>(closed.size() + 1), CELL.width);
    const float scale = step / CELL.width;
    const float height = OPEN_HEIGHT + GAP + CELL.height * scale;
    // Both rows and the gap form one block around the middle. At scale 0.5 it is 274 + 14 + 118 =
    // 406 high, so the open row is centred 66 above the middle and the closed row 144 below it.
    addRow(open, middle + (height - OPEN_HEIGHT) / 2, screen.width, 1);
    addRow(closed, middle - (height - CELL.height * scale) / 2, step, scale);
}

void CasinoHallScene::addRow(const std::vector<Ref<GameModule>>& modules, float y, float step, float scale) {
    // Centres the row: 3 banners with a step of 112 on a width of 1120 stand at 448, 560 and 672.
    // For an empty list the value goes unused.
    const float first = screenSize().width / 2 - step * static_cast<float>(modules.size() - 1) / 2;
    for (std::size_t i = 0; i < modules.size(); ++i) {
        const auto place = add(engine::create<Node>());
        place->setPosition(first + step * static_cast<float>(i), y);
        place->setScale(scale);
        const auto tile = place->add(HallBannerItem::create());
        tile->setIcon(modules[i]->getHallIcon());
        if (!isOpen(*modules[i])) tile->showClosed();
        tile->setName(modules[i]->getModuleName());
        // The listener keeps its own reference to the module. Closed games get it too, so start()
        // is also called for games without an entry point.
        tile->addTouchListener([module = modules[i]](const std::string&) {
            GameModuleManager::sharedInstance().start(*module);
        });
        // Banners appear one after another: the fifth starts after 0.2 seconds and is fully
        // visible at 0.45.
        tile->setOpacity(0);
        tile->setCascadeOpacity(true);
        tile->run(act::sequence({act::delay(0.05 * static_cast<double>(i)), act::fadeIn(0.25)}));
    }
}

// Reached from both the top bar's button and the back key. STAY is given no action, so only LEAVE
// quits.
void CasinoHallScene::confirmQuit() {
    auto question =
        RXConfirmView::create("SEE YOU SOON!", "Do you want to leave the casino?", RXConfirmView::UNHAPPY);
    question->addButton("STAY");
    question->show("LEAVE", [] { Engine::get().quit(); });
}

}  // namespace host
