#pragma once

#include <functional>
#include <string>

#include "Common/Prelude.h"

namespace host {
class OnlineUserModel;
class WebHeadIconView;
}  // namespace host

namespace slots {

class SlotsGiftBox;
struct UpdateUserInfoVariableMessage;

// A seat beside the reels: another player's avatar, chips and gift box.
class SlotsPlayerSprite : public Node {
  public:
    using OpenGifts = std::function<void(Id playerId)>;

    explicit SlotsPlayerSprite(const host::OnlineUserModel& user, OpenGifts openGifts = nullptr);
    ~SlotsPlayerSprite() override;
    void init() override;

    virtual void updateInfo(const UpdateUserInfoVariableMessage& info);
    // Updates the chips. An increase is shown with a rain of coins.
    void setChips(Chips chips);
    void showBigWin();
    // Arranges the parts of the seat for its side of the screen.
    virtual void resetItemsPos();

    const Ref<SlotsGiftBox>& giftBox() const { return giftBox_; }  // null in tournaments

    const std::string& userId() const { return userId_; }
    Id playerId() const { return playerId_; }

  protected:
    struct SeatStyle {
        const char* plate;
        const char* chipsPlate;
        float avatarWidth;  // width of the round picture
        Color chips = WHITE;
        // The plate lies over the avatar, and the big-win animation is as wide as the plate.
        bool isFramed = false;
    };

    virtual void loadUI();
    virtual Ref<Action> getBigWinAnimate() const;
    void buildSeat(const SeatStyle& look);
    // Add the parts of a seat, from the lowest to the topmost.
    void addPlate(const std::string& picture);
    void addAvatar(Size size, bool isRound);
    void addChips(const std::string& plate, float fontSize, float width);
    void addGiftBox(float scale = 1);
    // Places the parts. Positions are measured from the seat's middle.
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
    Ref<Node> chipsBg_;
    Ref<Label> chipsLabel_;
    Ref<SlotsGiftBox> giftBox_;
};

}  // namespace slots
