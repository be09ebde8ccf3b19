#pragma once

#include <vector>

#include "Common/Messages.h"
#include "Slots/App/View/Public/PlayerPanel.h"

namespace host {
class OnlineUserModel;
struct Gift;
}  // namespace host

namespace slots {

class SlotsBaseGameView;
class SlotsGiftBox;
class SlotsPlayerSprite;

// Up to four other players beside the reels. Also shows the gifts and chips that fly between them and the
// player, whose avatar is in the bottom bar.
class SlotsPlayerPanel : public PlayerPanel {
  public:
    explicit SlotsPlayerPanel(SlotsBaseGameView& gameView) : delegate(gameView) {}
    void init() override;
    void initPlayerList() override;
    void openGiftView(Id playerId) override;
    // Adds a seat for another player if there is room.
    void addPlayer(const host::OnlineUserModel& user);

  protected:
    static constexpr std::size_t maxPlayerCount = 4;

    virtual Ref<SlotsPlayerSprite> createPlayerSprite(const host::OnlineUserModel& user);
    virtual void updatePlayersPos();
    // Returns the scale of the seats, which shrink on narrow screens.
    float seatScale() const;

    SlotsBaseGameView& delegate;
    std::vector<Ref<SlotsPlayerSprite>> players;

  private:
    void registerEvents();
    void removePlayer(const std::string& userId);
    Ref<SlotsPlayerSprite> findByUser(const std::string& userId) const;
    Ref<SlotsPlayerSprite> findByPlayer(Id playerId) const;

    void receiveUserEnterRoomMessage(const UserEnterRoomMessage& message);
    void receiveBuyGiftInGame(const BuyGiftInGameMessage& message);
    void receiveSendChipsInGame(const SendChipsInGameMessage& message);
    void sendGiftAnimation(Id sender, Id receiver, const host::Gift& gift);
    // Returns the gift box at the seat, or with isMe the player's own one in the bottom bar.
    Ref<SlotsGiftBox> giftBoxOf(const Ref<SlotsPlayerSprite>& seat, bool isMe) const;
};

}  // namespace slots
