#include "host/view/CasinoHallScene.h"

#include "engine/Engine.h"
#include "engine/scene/Action.h"
#include "engine/widgets/Sprite.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/app/ScriptEntries.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/SoundManager.h"
#include "host/scenes/GameModuleManager.h"
#include "host/view/RXConformView.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallBannerItem.h"
#include "host/widget/HallBonusBar.h"
#include "host/widget/HallTopBarWidget.h"

namespace host {

using namespace engine;

namespace {

constexpr int COLUMNS = 4;
constexpr Size CELL{226, 230};
constexpr float BONUS_BAR_Y = 12;
constexpr float BONUS_BAR_TOP = 104;

}  // namespace

void CasinoHallScene::init() {
    HostScene::init();
    m_gameName = "GameHall";
    useHallArt();
    const Size screen = screenSize();
    add(engine::create<Sprite>("Hall/HallRes/hall_background.png"))->setPosition(screen.center());
    addBanners();
    add(engine::create<HallBonusBar>())->setPosition(screen.width / 2, BONUS_BAR_Y);
    SoundManager::sharedInstance().playHallMusic();

    auto bar = add(HallTopBarWidget::create(), 10);
    bar->setPosition(0, screen.height - HallTopBarHeight);
    bar->setLogo("hall_logo.png");
    bar->setBackButtonListener([this] { askToLeave(); });
    listen<LanguageChanged>(
        events(), [](const LanguageChanged&) { ScriptProxy::replaceScene(ScriptProxy::CASINO_HALL); });
    onKey([this](KeyEvent& event) {
        if (event.key != Key::Back) return;
        event.stopPropagation();
        askToLeave();
    });
}

void CasinoHallScene::addBanners() {
    const Size screen = screenSize();
    const auto& modules = GameModuleManager::sharedInstance().modules();
    const int rows = (static_cast<int>(modules.size()) + COLUMNS - 1) / COLUMNS;
    const Point middle{screen.width / 2, (BONUS_BAR_TOP + screen.height - HallTopBarHeight) / 2};
    for (int i = 0; i < static_cast<int>(modules.size()); ++i) {
        auto tile = add(HallBannerItem::create());
        tile->setIcon(modules[i]->getHallIcon());
        if (!HostContext::get().entries().has(modules[i]->getEntryFile())) tile->showClosed();
        tile->setName(modules[i]->getModuleName());
        tile->setPosition(
            middle.x + (static_cast<float>(i % COLUMNS) - (COLUMNS - 1) / 2.f) * CELL.width,
            middle.y - (static_cast<float>(i / COLUMNS) - static_cast<float>(rows - 1) / 2) * CELL.height);
        tile->addTouchListener([module = modules[i]](const std::string&) {
            GameModuleManager::sharedInstance().start(*module);
        });
        tile->setOpacity(0);
        tile->setCascadeOpacity(true);
        tile->run(act::sequence({act::delay(0.05 * i), act::fadeIn(0.25)}));
    }
}

void CasinoHallScene::askToLeave() {
    auto question =
        RXConformView::create("SEE YOU SOON!", "Do you want to leave the casino?", RXConformView::UNHAPPY);
    question->addButton("STAY");
    question->show("LEAVE", [] { Engine::get().quit(); });
}

}  // namespace host
