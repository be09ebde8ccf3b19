#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Common/Widget/Table/PokerTableView.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace host {
class ScrollNumberWidgetContainer;
class WebGiftFlyView;
class WebHeadIconView;
}  // namespace host

namespace slots {

class PokerCard;
class PokerCardInfoView;
class SeatChatBubble;
class SeatCountdown;
class SeatGlow;

// One player at a table: face, name and chips, with cards, bet, gift and chat messages beside them. The game
// calls it for each event, as it knows no rules. It has two looks: a round face that turns over to show the
// name, and a frame with the name at its top.
class PlayerSeatView : public Button {
  public:
    struct Args {
        int id = 0;               // number at the table
        std::string userId = {};  // "": no profile can be opened
        std::string name = {};
        bool isMyself = false;
        bool isRound = false;
        bool isRoulette = false;  // round look with larger letters
        bool isInVite = false;    // in a list of friends, where no gifts can be sent
        int vipLevel = 0;
        double countDownTimeInterval = 0;  // seconds of a turn
        std::function<void(PlayerSeatView&)> countDownHandler = {};
        std::function<void(PlayerSeatView&)> giftTouchEventHandler = {};
    };

    explicit PlayerSeatView(Args args) : args_(std::move(args)) {}
    void init() override;
    void onCleanup() override;

    // Whether the player has blocked the user of this seat. Also true if the user is unknown.
    bool IsBlackAccount() const;
    int getPlayerId() const { return args_.id; }
    bool isRound() const { return args_.isRound; }
    std::optional<PokerTableSide> tableSide() const { return tableSide_; }

    // ---- position in the parent ----
    // Call this before setPos(). Newer tables have a middle position and arrange cards and chips differently.
    void setNewStyle(bool on) { newStyle_ = on; }
    void setPos(Point pos);
    void setDefaultScale(float scale);

    // ---- the player ----
    void setPlayerHead(const std::string& icon);
    void modifyNickName(const std::string& nick);
    void setVip(int level);
    void setGray(bool isGray);
    void addRank(int rank);  // in a tournament
    Chips getPlayerChips() const { return playerChips_.value_or(0); }
    // isNotRefresh: the label is updated later, by a win or by refreshChips().
    void setPlayerChips(Chips chips, bool isNotRefresh = false);
    void refreshChips();
    SeatCountdown& countdown() { return *countdown_; }
    // Shows a chat message of this player: a phrase or a face (ChatText).
    void sayMessage(const std::string& message);

    // ---- nodes beside the seat ----
    void addCardInfoView(const Ref<PokerCardInfoView>& view);
    const Ref<PokerCardInfoView>& getCardView() const { return cardInfoView_; }
    void giveCard(const Ref<PokerCard>& card);
    void addBetChipsView(const Ref<Node>& view);
    const Ref<Node>& getBetChipsView() const { return betChipsView_; }
    // Attaches a gift that flies to this seat. The gift is a child of the table.
    void setGift(const Ref<host::WebGiftFlyView>& gift);
    const Ref<host::WebGiftFlyView>& getGift() const { return gift_; }
    void deleteGift();

    // ---- events of a hand ----
    bool isGivingUp() const { return isGivingUp_; }
    void playGiveUpEffect(bool chipsStay = false);
    void playReloadedEffect();
    SeatGlow& glow() { return *glow_; }
    // Stores a win. Each dealWinEffect() shows one of the stored wins, the latest first.
    void setWinChips(Chips chips);
    void dealWinEffect();
    void playBigWinEffect();
    void showFireworksAnimation();
    void setCardValue(int value, bool delay = false);  // strength of the hand, 0 to 10; -1 hides it
    int cardValue() const { return cardValue_; }
    // Only in the round look: turns the face over and shows the name for some seconds.
    void flipName(double seconds, bool needFold = false);
    void stopFlipName();

    static std::string getShortName(const std::string& nickName);

  protected:
    // ---- hooks, called at the end of playGiveUpEffect() and playReloadedEffect() ----
    virtual void giveUpDone() {}
    virtual void reloadDone() {}

  private:
    void onClickHead() const;
    void giftButtonTouched();
    void addName();
    void addGiftCorner();
    void addCountdown();
    void addChipsLabel();
    void resetCardInfoViewPos();
    void resetBetChipsViewPos();
    void resetGiftPos(float scale);
    void resize(Ref<Action> action);  // stops an earlier change of size
    void keepChildSizes(float seatScale);
    void showChips(bool shown);
    void showHead(bool isHead);
    void refreshHeadColor();
    void animateWin(Chips win);

    Args args_;
    ScopedSpriteSheet sheet_;
    Ref<host::WebHeadIconView> headIcon_;
    Ref<Label> nameLabel_;
    Ref<Sprite> nameLabelBg_;  // only in the round look
    Ref<Node> giftBg_, giftBtn_;
    Ref<SeatCountdown> countdown_;
    Ref<SeatChatBubble> chat_;
    Ref<SeatGlow> glow_;
    Ref<PokerCardInfoView> cardInfoView_;
    Ref<Node> betChipsView_;
    Ref<host::WebGiftFlyView> gift_;

    Ref<Label> chipsLabel_;
    Ref<Sprite> chipsBackground_;
    Ref<host::ScrollNumberWidgetContainer> chipsRoll_;
    std::optional<Chips> playerChips_;

    Ref<Label> winLabel_, rankLabel_;
    std::vector<Chips> winChips_;
    Ref<Node> cardValueBar_;
    int cardValue_ = 0;

    std::optional<PokerTableSide> tableSide_;
    float defaultScale_ = 1;
    bool newStyle_ = false;
    bool isGivingUp_ = false;
    bool isGray_ = false;  // greyed out by setGray() or addRank(); folding also greys the face
};

}  // namespace slots
