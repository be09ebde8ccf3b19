#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Common/Registry.h"
#include "Common/SceneArgs.h"
#include "host/service/ServiceClient.h"

namespace slots {

class ServerAnswersView;

// A scene of the developer menu: titled buttons in columns, each of which drives one piece of the game by
// hand. " Back " leaves it; " Switch " clears the buttons away, and the server's answers get their room where
// the scene shows them.
class TestBaseScene : public Scene {
  public:
    void init() override;
    void onEnter() override;

    // Registers a test scene under its name; such scenes are built without arguments.
    template <class T>
    static bool add(const std::string& name) {
        return Scenes::all().add(name, [](const SceneArgs&) { return create<T>(); });
    }

    // Scripts call it by its title, without blanks.
    static Ref<Button> createButton(const std::string& title, std::function<void()> handler);

    // Next row of the column; columns count from 0. Nothing without a title or a handler.
    void addTestButton(int column, const std::string& title, std::function<void()> handler);
    const std::vector<Ref<Button>>& testButtons() const { return buttons_; }
    void switchAllButton();

  protected:
    using Scene::add;

    // From now on the scene shows what the server answers.
    void showAnswers();
    // Shows a line where the server's answers stand.
    void note(const std::string& text);
    void onBack();
    virtual void onKeyReleased(KeyEvent& event);

    // The client of that zone, registered if need be, and current from now on. Nothing without a name.
    static Ref<host::ServiceClient> serviceClientForName(const std::string& gameName);
    static void login(const std::string& gameName);
    // For init(): each time the scene comes up, which begins a log-in if need be, and after each log-in.
    void whenLoggedIn(std::function<void()> then = [] {});

  private:
    Ref<Button> addButton(const std::string& title, Point place, float scale, std::function<void()> handler);
    void placeAnswers(bool isLarge);
    void placeColumns();

    Ref<Node> touchGroup_;
    std::map<int, std::vector<Ref<Button>>> buttonTable_;  // by column, from the top down
    std::vector<Ref<Button>> buttons_;
    Ref<ServerAnswersView> answers_;
    bool showsAnswers_ = false;
    std::function<void()> whenLoggedIn_;
};

}  // namespace slots
