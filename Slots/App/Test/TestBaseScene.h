#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Common/Registry.h"
#include "Common/SceneArgs.h"
#include "host/service/ServiceClient.h"

namespace slots {

// Base class of the scenes in the developer menu, with columns of buttons. " Back " leaves the scene;
// " Switch " hides and shows the columns.
class TestBaseScene : public Scene {
  public:
    void init() override;
    void onExit() override;

    // Registers a test scene under its name. Test scenes are created without arguments.
    template <class T>
    static bool add(const std::string& name) {
        return Scenes::all().add(name, [](const SceneArgs&) { return create<T>(); });
    }

    // Creates a button. Scripts find it by its title without blanks.
    static Ref<Button> createButton(const std::string& title, std::function<void()> handler);

    // Adds a button to the next row of a column; columns count from 0. Does nothing without a title or a
    // handler.
    void addTestButton(int column, const std::string& title, std::function<void()> handler);
    const std::vector<Ref<Button>>& testButtons() const { return buttons_; }
    void switchAllButton();

  protected:
    using Scene::add;

    static void onBack();
    // Leaves the scene on the back key, for scenes that handle keys themselves.
    static void closeOnBackKey(KeyEvent& event);

    // Makes the client for this game's server zone the current one, and registers it if necessary. Returns
    // null without a name.
    static Ref<host::ServiceClient> serviceClientForName(const std::string& gameName);
    static void login(const std::string& gameName);

  private:
    Ref<Button> addButton(const std::string& title, Point place, float scale, std::function<void()> handler);

    Ref<Node> touchGroup_;
    std::map<int, int> rows_;  // number of rows in use, by column
    std::vector<Ref<Button>> buttons_;
};

}  // namespace slots
