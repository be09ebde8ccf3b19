#pragma once

#include <string>
#include <vector>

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
    struct Buddy {
        std::string userId = {}, userName = {}, userIcon = {};
    };

    void refreshItem(const Room& room);
    // Those in this room; the next turn shows them.
    void setBuddyPlayers(std::vector<Buddy> buddies) { buddyPlayers_ = std::move(buddies); }
    const std::string& buddyUserId() const { return buddyUserId_; }  // shown last

  private:
    void addFront(const Room& room);
    void addBack(const Room& room);
    void turnOver(void (ExtendHallBannerItem::*changeFace)(), void (ExtendHallBannerItem::*then)());
    void wait(double seconds, void (ExtendHallBannerItem::*then)());
    void showBegin();
    void showFriendsInGame();
    void showEnd();
    void showCover();
    void restBeforeNext();
    void showFront(bool shown);

    std::vector<Buddy> buddyPlayers_;
    std::size_t curShowPlayer_ = 0;
    std::string buddyUserId_;
    Ref<Node> front_, back_;
    Ref<Label> nameLabel_;
    Ref<host::WebHeadIconView> headIcon_;
};

}  // namespace slots
