#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Common/Registry.h"
#include "Common/SceneArgs.h"
#include "host/service/ServiceClient.h"

namespace slots {

// A scene of the developer menu: titled buttons in columns, each of which drives one piece of the game by
// hand. " Back " leaves it; " Switch " clears the buttons away and brings them back.
class TestBaseScene : public Scene {
  public:
    void init() override;
    void onExit() override;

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

    static void onBack();
    // For the scenes that hear keys.
    static void closeOnBackKey(KeyEvent& event);

    // The client of that zone, registered if need be, and current from now on. Nothing without a name.
    static Ref<host::ServiceClient> serviceClientForName(const std::string& gameName);
    static void login(const std::string& gameName);

  private:
    Ref<Button> addButton(const std::string& title, Point place, float scale, std::function<void()> handler);

    Ref<Node> touchGroup_;
    std::map<int, int> rows_;  // taken, by column
    std::vector<Ref<Button>> buttons_;
};

}  // namespace slots
