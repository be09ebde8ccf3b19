/*
 * Gives test scenes their two fixed buttons, a grid of test buttons and the way back, and connects
 * a game's client for those that need the server. init creates touchGroup_, the parent of all
 * these buttons, so a derived scene must call it before addTestButton. The grid's buttons are also
 * kept in buttons_; Back and Switch aren't, which is why they stay visible when the columns are
 * hidden.
 */
#include "Slots/App/Test/TestBaseScene.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Edition.h"
#include "host/platform/SoundManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/GameSetting.h"
#include "host/session/SessionManager.h"

namespace slots {

namespace {

constexpr float TOP_MARGIN = 50;  // from the screen's upper edge to the buttons that every scene has

// Returns the name by which scripts find a button.
std::string withoutBlanks(std::string title) {
    std::erase(title, ' ');
    return title;
}

}  // namespace

void TestBaseScene::init() {
    Scene::init();
    touchGroup_ = add(create<Node>());
    const float top = screenSize().height - TOP_MARGIN;
    addButton(" Back ", {100, top}, 0.6F, [] { onBack(); });
    addButton(" Switch ", {260, top}, 0.6F, [this] { switchAllButton(); });
}

void TestBaseScene::onExit() {
    // Restores the music of the hall, as the test scene may have changed it.
    host::SoundManager::sharedInstance().setMusic(edition().hallMusic());
    Scene::onExit();
}

void TestBaseScene::closeOnBackKey(KeyEvent& event) {
    if (event.key != Key::Back) return;
    // The key is used up here, so that it doesn't go on to other handlers once the scene is being
    // left.
    event.stopPropagation();
    onBack();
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
    auto button =
        create<Button>("Common/common_button_short_normal.png", "Common/common_button_short_on.png");
    button->setTitle(title, FONT_SIZE);
    // " Back " is found as "Back", and "add push effect" as "addpusheffect".
    button->setName(withoutBlanks(title));
    button->onTap(std::move(handler));
    return button;
}

void TestBaseScene::addTestButton(int column, const std::string& title, std::function<void()> handler) {
    if (title.empty() || !handler) return;
    // A new column starts at 0. The reference lets row++ below count the button in rows_ itself.
    int& row = rows_[column];
    // Columns are 200 apart and rows go down by 70: the second button of column 1 is at (320,
    // 430).
    const Point place{static_cast<float>(column * 200 + 120), static_cast<float>(500 - row++ * 70)};
    buttons_.push_back(addButton(title, place, 0.8F, std::move(handler)));
}

void TestBaseScene::switchAllButton() {
    // Flips each button by its own state, so one that was hidden separately appears when the
    // others go.
    for (const auto& button : buttons_) button->setVisible(!button->visible());
}

void TestBaseScene::onBack() {
    Engine::get().director().popScene();
}

Ref<host::ServiceClient> TestBaseScene::serviceClientForName(const std::string& gameName) {
    if (gameName.empty()) return nullptr;
    auto& clients = host::GameServiceClientManager::sharedInstance();
    clients.registerServiceClient(gameName);  // keeps an existing one
    // Affects more than the caller: code that asks for the current service client gets this one
    // from now on.
    clients.setCurrentServiceClientName(gameName);
    return clients.serviceClientForName(gameName);
}

void TestBaseScene::login(const std::string& gameName) {
    const auto client = serviceClientForName(gameName);
    if (!client) return;
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    // Without player info the login goes out with an empty user id.
    client->login(host::GameSetting::getServerAddress(), player ? player->getUserId() : "");
}

}  // namespace slots
