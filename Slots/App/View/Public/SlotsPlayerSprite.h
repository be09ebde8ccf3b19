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

    // Without openGifts the seat has no gift box.
    SlotsPlayerSprite(const host::OnlineUserModel& user, OpenGifts openGifts);
    ~SlotsPlayerSprite() override;
    void init() override;

    virtual void updateInfo(const UpdateUserInfoVariableMessage& info);
    // Coins rain when there are more than before.
    void setChips(Chips chips);
    void showBigWin();
    // Arranges the seat for the side of the screen on which it stands.
    virtual void resetItemsPos();

    // A gift stands on the seat's box until its time is over or the next one comes.
    void setGiftView(const Ref<host::WebGiftFlyView>& gift);
    void deleteGiftView();
    Point giftPosition() const;

    const std::string& userId() const { return userId_; }
    Id playerId() const { return playerId_; }

  protected:
    struct SeatStyle {
        const char* plate;
        const char* chipsPlate;
        float avatarWidth;  // width of the round picture
        Color chips = WHITE;
        bool isFramed = false;  // the plate lies over the face, and great wins are as wide as it
    };

    virtual void loadUI();
    virtual Ref<Action> getBigWinAnimate() const;
    void buildSeat(const SeatStyle& look);
    // The parts of a seat, from the lowest to the topmost.
    void addPlate(const std::string& picture);
    void addAvatar(Size size, bool isRound);
    void addChips(const std::string& plate, float fontSize, float width);
    void addGiftBox(float scale = 1);  // when gifts can be sent from here
    // Places from the seat's middle.
    void arrange(Point face, Point chips, Point gift);
    const Ref<Sprite>& plate() const { return mainBg_; }

  private:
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
