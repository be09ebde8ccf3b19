#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace host {
class OnlineUserModel;
class WebGiftFlyView;
class WebHeadIconView;
}  // namespace host

namespace slots {

struct UpdateUserInfoVariableMessage;

// One other player beside the reels: face, chips, and a gift box.
class SlotsPlayerSprite : public Node {
  public:
    using OpenGifts = std::function<void(Id playerId)>;

    SlotsPlayerSprite(const host::OnlineUserModel& user, OpenGifts openGifts);
    ~SlotsPlayerSprite() override;
    void init() override;

    void updateInfo(const UpdateUserInfoVariableMessage& info);
    // Coins rain when there are more than before.
    void setChips(Chips chips);
    void showBigWin();
    // Arranges the seat for the side of the screen on which it stands.
    virtual void resetItemsPos();

    // A gift stands on the seat's box until its time is over or the next one comes.
    void setGiftView(const Ref<host::WebGiftFlyView>& gift);
    void deleteGiftView();
    void setVisibleWithGift(bool isVisible);
    Point giftPosition() const;

    const std::string& userId() const { return userId_; }
    Id playerId() const { return playerId_; }

  protected:
    struct Look {
        const char* plate;
        const char* chipsPlate;
        float face;  // width of the round picture
    };

    virtual void loadUI();
    void buildSeat(const Look& look);
    // Places from the seat's middle.
    void arrange(Point face, Point chips, Point gift);
    Size plateSize() const { return mainBg_->size(); }

  private:
    void addGiftBox();

    std::string userId_;
    std::string icon_;
    Id playerId_;
    Chips chips_;
    OpenGifts openGifts_;

    Ref<Sprite> mainBg_, chipsFallDown_, seatEffect_;
    Ref<host::WebHeadIconView> headIcon_;
    Ref<Node> chipsBg_, giftBg_, giftButton_;
    Ref<Label> chipsLabel_;
    Ref<host::WebGiftFlyView> giftView_;
};

}  // namespace slots
