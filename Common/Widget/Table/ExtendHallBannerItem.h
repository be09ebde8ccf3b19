#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Common/Messages.h"
#include "Common/Prelude.h"
#include "host/widget/HallBannerItem.h"

namespace host {
class WebHeadIconView;
}

namespace slots {

// A room in the lobby of a table game. While friends play there the tile turns over now and then and shows
// them, one after another.
class ExtendHallBannerItem : public host::HallBannerItem {
  public:
    struct Room {
        std::string icon = {};  // beside it lies its title: "x.png", "x_title.png"
        Chips minCarryChips = 0;
        std::string levelName = {};
        int layoutIndex = 1;  // place in the lobby, 1 to 6
    };

    void refreshItem(const Room& room);
    // Those in this room; the next turn shows them.
    void setBuddyPlayers(std::vector<BuddyPlayer> buddies) { buddyPlayers_ = std::move(buddies); }
    // The player wants to join the friend who is shown.
    std::function<void()> onJoin = [] {};

    // The friend shown last.
    const std::string& buddyUserId() const { return buddy_.userId; }
    const std::string& buddyUserName() const { return buddy_.userName; }
    const std::string& buddyRoomLevel() const { return buddy_.roomLevel; }

  private:
    void addFront(const Room& room);
    void addBack(const Room& room);
    void turnOver(void (ExtendHallBannerItem::*changeFace)(), void (ExtendHallBannerItem::*then)());
    void callAfter(double seconds, void (ExtendHallBannerItem::*then)());
    void showBegin();
    void showFriendsInGame();
    void showEnd();
    void showCover();
    void pauseBeforeNext();
    void showFront(bool shown);

    std::vector<BuddyPlayer> buddyPlayers_;
    std::size_t curShowPlayer_ = 0;
    BuddyPlayer buddy_;
    Ref<Node> front_, back_;
    Ref<Label> nameLabel_;
    Ref<host::WebHeadIconView> headIcon_;
};

}  // namespace slots
