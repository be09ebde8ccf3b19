#include "Slots/App/Test/TestBaseScene.h"

#include <algorithm>

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/Test/ServerAnswersView.h"
#include "host/HostEvents.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/GameSetting.h"
#include "host/session/SessionManager.h"

namespace slots {

namespace {

constexpr float FROM_TOP = 50;  // of the buttons that every scene has
constexpr int BACKGROUND_Z = -10;

// As scripts call the button.
std::string withoutBlanks(std::string title) {
    std::erase(title, ' ');
    return title;
}

}  // namespace

void TestBaseScene::init() {
    Scene::init();
    add(create<Panel>(screenSize(), Color{30, 24, 58}), BACKGROUND_Z);
    answers_ = add(create<ServerAnswersView>());
    touchGroup_ = add(create<Node>());
    const float top = screenSize().height - FROM_TOP;
    addButton(" Back ", {100, top}, 0.6F, [this] { onBack(); });
    addButton(" Switch ", {260, top}, 0.6F, [this] { switchAllButton(); });
    placeAnswers(false);
    onKey([this](KeyEvent& event) { onKeyReleased(event); });
    // Pop-ups that lead out of a machine lead out of the scene.
    listen<BackToSlotsSmallHallSceneInC>(app().notificationCenter, [this](const auto&) { onBack(); });
}

void TestBaseScene::onEnter() {
    Scene::onEnter();
    if (!whenLoggedIn_) return;
    if (serviceClientForName(SlotsAppName)->getIsLogin()) {
        whenLoggedIn_();
    } else {
        login(SlotsAppName);
    }
}

void TestBaseScene::onKeyReleased(KeyEvent& event) {
    if (event.key != Key::Back) return;
    event.stopPropagation();
    onBack();
}

void TestBaseScene::placeAnswers(bool isLarge) {
    constexpr float LEFT = 350;
    constexpr float MARGIN = 10;
    const Size screen = screenSize();
    const float height = isLarge ? screen.height - 2 * MARGIN : 82;  // four lines
    answers_->setSize({screen.width - LEFT - MARGIN, height});
    answers_->setPosition(LEFT, screen.height - MARGIN - height);
}

Ref<Button> TestBaseScene::addButton(const std::string& title, Point place, float scale,
                                     std::function<void()> handler) {
    auto button = touchGroup_->add(createButton(title, std::move(handler)));
    button->setPosition(place);
    button->setScale(scale);
    return button;
}

Ref<Button> TestBaseScene::createButton(const std::string& title, std::function<void()> handler) {
    constexpr float FONT_SIZE = 24;
    constexpr float TITLE_MARGIN = 28;
    auto button =
        create<Button>("Common/common_button_short_normal.png", "Common/common_button_short_on.png");
    button->setAnchor(0.5F, 0.5F);
    button->setTitle(title, FONT_SIZE);
    button->title()->setMaxWidth(button->size().width - TITLE_MARGIN);
    button->setName(withoutBlanks(title));
    button->onTap(std::move(handler));
    return button;
}

void TestBaseScene::addTestButton(int column, const std::string& title, std::function<void()> handler) {
    if (title.empty() || !handler) return;
    buttons_.push_back(addButton(title, {}, 1, std::move(handler)));
    buttonTable_[column].push_back(buttons_.back());
    placeColumns();
}

// Columns move together where the window is too narrow for them.
void TestBaseScene::placeColumns() {
    constexpr float MIDDLE_OF_FIRST = 120;
    constexpr float APART = 200;
    constexpr float GAP = 6;
    constexpr float SCALE = 0.8F;
    const auto last = static_cast<float>(std::max(buttonTable_.rbegin()->first, 1));
    const float apart = std::min(APART, (screenSize().width - 2 * MIDDLE_OF_FIRST) / last);
    for (const auto& [column, buttons] : buttonTable_) {
        float y = 500;
        for (const auto& button : buttons) {
            button->setPosition(MIDDLE_OF_FIRST + static_cast<float>(column) * apart, y);
            button->setScale(std::min(SCALE, (apart - GAP) / button->size().width));
            y -= 70;
        }
    }
}

void TestBaseScene::switchAllButton() {
    for (const auto& button : buttons_) button->setVisible(!button->visible());
    placeAnswers(showsAnswers_ && !buttons_.empty() && !buttons_.front()->visible());
}

void TestBaseScene::showAnswers() {
    showsAnswers_ = true;
    answers_->listenToServer();
}

void TestBaseScene::note(const std::string& text) {
    answers_->write(text);
}

void TestBaseScene::onBack() {
    Engine::get().director().popScene();
}

Ref<host::ServiceClient> TestBaseScene::serviceClientForName(const std::string& gameName) {
    if (gameName.empty()) return nullptr;
    auto& clients = host::GameServiceClientManager::sharedInstance();
    clients.registerServiceClient(gameName);  // one that stands already stays
    clients.setCurrentServiceClientName(gameName);
    return clients.serviceClientForName(gameName);
}

void TestBaseScene::login(const std::string& gameName) {
    const auto client = serviceClientForName(gameName);
    if (!client) return;
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    client->login(host::GameSetting::getServerAddress(), player ? player->getUserId() : "");
}

void TestBaseScene::whenLoggedIn(std::function<void()> then) {
    whenLoggedIn_ = std::move(then);
    listen<host::ReceiveLoginGameSucceedMessage>(host::events(), [this](const auto&) { whenLoggedIn_(); });
}

}  // namespace slots
