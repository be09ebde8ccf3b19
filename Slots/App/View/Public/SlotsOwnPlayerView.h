#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace host {
class WebHeadIconView;
}

namespace slots {

class SlotsGiftBox;

// The player's avatar in its frame in one of the bars. It follows changes of the player's record by itself.
class SlotsOwnPlayerView : public Node {
  public:
    SlotsOwnPlayerView(Node& frame, Size face, bool isRound);
    void init() override;
    void onEnter() override;

    // Adds the player's name and gift box, which only normal play shows.
    void initGiftButton(std::function<void()> openShop);
    const Ref<SlotsGiftBox>& giftBox() const { return giftBox_; }  // null in tournaments
    const Node& getMyHeadIconBg() const { return frame_; }

  private:
    void updateMyPlayerInfo();
    void setMyHeadIcon(const std::string& url);
    void setMyName(const std::string& name);

    Node& frame_;  // the parent
    Ref<host::WebHeadIconView> icon_;
    Ref<Label> name_;
    Ref<SlotsGiftBox> giftBox_;
};

}  // namespace slots
