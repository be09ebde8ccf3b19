#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace host {
class WebHeadIconView;
}

namespace slots {

// The player's part of the bottom bar: avatar, name, and the button to the gift shop.
class SlotsOwnPlayerView {
  public:
    SlotsOwnPlayerView(Ref<Node> background, std::function<void()> openGifts);

    void setIcon(const std::string& url);
    void setName(const std::string& name);
    // Hides the button to the gift shop while a gift that the player has received lies in its place.
    void setGiftButtonVisible(bool isVisible) { giftButton_->setVisible(isVisible); }
    const Ref<Node>& background() const { return background_; }
    Point giftPosition() const;

  private:
    void initGiftButton(std::function<void()> openGifts);

    Ref<Node> background_;
    Ref<host::WebHeadIconView> icon_;
    Ref<Label> name_;
    Ref<Node> giftBackground_;
    Ref<Node> giftButton_;
};

}  // namespace slots
