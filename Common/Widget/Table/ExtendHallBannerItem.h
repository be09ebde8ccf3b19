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

// Tile of a room in the lobby of a table game. While friends play there, the tile turns over from time to
// time and shows one of them, except on the highest level.
class ExtendHallBannerItem : public host::HallBannerItem {
  public:
    struct Room {
        std::string icon = {};  // "x.png"; the title is "x_title.png"
        Chips minCarryChips = 0;
        std::string levelName = {};
        int layoutIndex = 1;  // position in the lobby, 1 to 6
    };

    void refreshItem(const Room& room);
    // Sets the friends in this room. The tile shows them the next time that it turns over.
    void setBuddyPlayers(std::vector<BuddyPlayer> buddies) { buddyPlayers_ = std::move(buddies); }
    // Called when the player wants to join the friend on the tile.
    std::function<void()> onJoin = [] {};

    // Return the data of the friend that was shown last.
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
