#include "Slots/App/View/Public/SlotsPlayerPanel.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/SlotsGiftBox.h"
#include "Slots/App/View/Public/SlotsOwnPlayerView.h"
#include "Slots/App/View/Public/SlotsPlayerSprite.h"
#include "host/platform/SoundManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/view/GiftListWidget.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

Ref<host::ServiceClient> client() {
    return host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
}

Id myPlayerId() {
    return client() ? client()->getPlayerId() : 0;
}

std::string myUserId() {
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getUserId() : "";
}

void playReceivedSound() {
    host::SoundManager::sharedInstance().playMusicEffect("GameHall/Audios/receiveGift.mp3");
}

}  // namespace

void SlotsPlayerPanel::init() {
    setCascadeOpacity(true);
    registerEvents();
}

void SlotsPlayerPanel::registerEvents() {
    auto& hub = app().notificationCenter;
    listen<SlotsSomeoneWinBigwinMessage>(hub, [this](const auto& message) {
        if (const auto seat = findByUser(std::to_string(message.userId))) seat->showBigWin();
    });
    listen<UserEnterRoomMessage>(hub, [this](const auto& message) { receiveUserEnterRoomMessage(message); });
    listen<UserExitRoomMessage>(hub, [this](const auto& message) {
        removePlayer(message.userId);
        updatePlayersPos();
    });
    listen<BuyGiftInGameMessage>(hub, [this](const auto& message) { receiveBuyGiftInGame(message); });
    listen<SendChipsInGameMessage>(hub, [this](const auto& message) { receiveSendChipsInGame(message); });
    listen<UpdateUserInfoVariableMessage>(hub, [this](const auto& message) {
        if (const auto seat = findByUser(message.userId)) seat->updateInfo(message);
    });
}

// ---- seats -----------------------------------------------------------------------------------------------

void SlotsPlayerPanel::initPlayerList() {
    if (!client()) return;
    auto seated = client()->getGameRoomPlayerList();
    if (seated.size() > maxPlayerCount) seated.resize(maxPlayerCount);
    for (const host::OnlineUserModel& user : seated) {
        if (user.getUserId() != myUserId() && !findByUser(user.getUserId())) addPlayer(user);
    }
}

Ref<SlotsPlayerSprite> SlotsPlayerPanel::createPlayerSprite(const host::OnlineUserModel& user) {
    return create<SlotsPlayerSprite>(user, [this](Id playerId) { openGiftView(playerId); });
}

void SlotsPlayerPanel::addPlayer(const host::OnlineUserModel& user) {
    if (players.size() >= maxPlayerCount) return;
    players.push_back(add(createPlayerSprite(user)));
    updatePlayersPos();
}

void SlotsPlayerPanel::removePlayer(const std::string& userId) {
    const auto seat = findByUser(userId);
    if (!seat) return;
    std::erase(players, seat);
    seat->remove();
}

void SlotsPlayerPanel::receiveUserEnterRoomMessage(const UserEnterRoomMessage& message) {
    if (message.userId == myUserId() || players.size() >= maxPlayerCount) return;
    removePlayer(message.userId);
    const auto* user = client() ? client()->getPlayerInfoByUserId(message.userId) : nullptr;
    if (user) addPlayer(*user);
}

float SlotsPlayerPanel::seatScale() const {
    constexpr float SEAT_WIDTH = 90;
    return std::clamp((screenSize().width / 2 + delegate.reelsLeftX()) / SEAT_WIDTH, 0.6F, 1.0F);
}

// Places two seats on the left and two on the right. The seats behind a leaving player move up.
void SlotsPlayerPanel::updatePlayersPos() {
    const Size screen = screenSize();
    const float scale = seatScale();
    const float margin = screen.width / screen.height > 1.7F ? 75 : 50 * scale;
    for (std::size_t slot = 0; slot < players.size(); ++slot) {
        const float x = slot < 2 ? margin : screen.width - margin;
        const float y = screen.height / 2 + (slot % 2 == 0 ? 140.0F : -60.0F);
        players[slot]->setScale(scale);
        players[slot]->setPosition(x, y);
        players[slot]->resetItemsPos();
    }
}

Ref<SlotsPlayerSprite> SlotsPlayerPanel::findByUser(const std::string& userId) const {
    const auto found = std::ranges::find(players, userId, [](const auto& seat) { return seat->userId(); });
    return found == players.end() ? nullptr : *found;
}

Ref<SlotsPlayerSprite> SlotsPlayerPanel::findByPlayer(Id playerId) const {
    const auto found =
        std::ranges::find(players, playerId, [](const auto& seat) { return seat->playerId(); });
    return found == players.end() ? nullptr : *found;
}

// ---- gifts -----------------------------------------------------------------------------------------------

Ref<SlotsGiftBox> SlotsPlayerPanel::giftBoxOf(const Ref<SlotsPlayerSprite>& seat, bool isMe) const {
    if (isMe && delegate.ownPlayer) return delegate.ownPlayer->giftBox();
    return seat ? seat->giftBox() : nullptr;
}

void SlotsPlayerPanel::openGiftView(Id playerId) {
    const auto shop = host::GiftListWidget::createInGame(playerId);
    for (const auto& seat : players) shop->addReceiverId(std::to_string(seat->playerId()));
    shop->addReceiverId(std::to_string(myPlayerId()));
    host::ModalViewManager::sharedInstance().showWidget(shop);
}

void SlotsPlayerPanel::receiveBuyGiftInGame(const BuyGiftInGameMessage& message) {
    const host::Gift* gift = host::GiftListManager::sharedInstance().getGiftWithId(message.giftId);
    if (!gift) return;
    for (const Id receiver : message.receiverIds) {
        sendGiftAnimation(message.senderId, receiver, *gift);
        if (receiver == myPlayerId()) playReceivedSound();
    }
}

void SlotsPlayerPanel::sendGiftAnimation(Id sender, Id receiver, const host::Gift& gift) {
    const auto from = giftBoxOf(findByPlayer(sender), sender == myPlayerId());
    const auto to = giftBoxOf(findByPlayer(receiver), receiver == myPlayerId());
    if (!from || !to) return;
    Point start = from->getMyGiftBgWorldPosition();
    if (sender == myPlayerId()) {
        const Node& head = delegate.ownPlayer->getMyHeadIconBg();
        start = head.worldPosition() + Point{head.size().width / 2, head.size().height};
    }
    to->receive(gift, start);
}

void SlotsPlayerPanel::receiveSendChipsInGame(const SendChipsInGameMessage& message) {
    const bool isToMe = message.userId == myUserId();
    const auto to = giftBoxOf(findByUser(message.userId), isToMe);
    const auto from = findByUser(message.senderId);
    if (!to || (!from && !delegate.ownPlayer)) return;
    if (isToMe) playReceivedSound();
    const auto chip =
        delegate.add(create<Sprite>("Common/common_sendchips_icon.png"), SlotsWidgetZIndex::SmallEffect);
    chip->setPosition(from ? from->giftBox()->getMyGiftBgWorldPosition()
                           : delegate.ownPlayer->getMyHeadIconBg().worldPosition());
    chip->run(act::sequence({act::moveTo(1, to->getMyGiftBgWorldPosition()), act::removeSelf()}));
}

}  // namespace slots
