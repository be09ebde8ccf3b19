#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The menu of a table game, whose entries slide down from the upper left corner. Selecting an entry or
// tapping outside closes it. The owner places it at the scene's point (0, 0).
class CommonGameSettingWidget : public Node {
  public:
    struct Delegate {
        std::function<void()> onHelp = {};
        std::function<void()> onGuide = {};       // null: no such entry
        std::function<void()> onReturnBack = {};  // replaces the usual action of LOBBY
        bool isRaceRoom = false;                  // players can't stand up in a tournament
    };

    CommonGameSettingWidget(Delegate delegate, Chips minCarryChips)
        : delegate_(std::move(delegate)), minCarryChips_(minCarryChips) {}
    void init() override;

    void setMinCarryChips(Chips minCarryChips) { minCarryChips_ = minCarryChips; }
    // Updates the entries. Call this after the player has sat down or stood up.
    void refreshBtns();

  private:
    void addEntry(const std::string& picture, const std::string& text, std::function<void()> action);
    void onLobby();
    void startRemove();

    Delegate delegate_;
    Chips minCarryChips_;
    std::vector<Ref<Node>> rows_;
    Ref<Sprite> sitdownImg_;
    Ref<Label> sitdownText_;
    bool isClosing_ = false;
};

}  // namespace slots
