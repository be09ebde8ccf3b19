#include "Common/Widget/Table/PlayerSeatView.h"

#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Common/TableGameUtil.h"
#include "Common/Widget/Table/PokerCardInfoView.h"
#include "Common/Widget/Table/SeatChatBubble.h"
#include "Common/Widget/Table/SeatCountdown.h"
#include "Common/Widget/Table/SeatGlow.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/SoundManager.h"
#include "host/widget/ScrollNumberWidgetContainer.h"
#include "host/widget/WebGiftFlyView.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

enum Layer { FACE = 0, RING = 1, CARDS = 3, CHIPS = 4, GIFT = 9, OWN_CHIPS = 10, WIN = 50, CHAT = 99 };

constexpr Size ROUND_FACE_SIZE{188, 188};
constexpr Size FRAMED_FACE_SIZE{122, 78};
constexpr Size NAME_BOX_SIZE{115, 35};
constexpr float NAME_FONT_SIZE = 20;
constexpr float GIFT_TOUCH_SCALE = 2.5F;  // relative to the size of the gift's picture
constexpr Color GREY{100, 100, 100};
constexpr std::size_t MAX_ROULETTE_NAME_BYTES = 10;
constexpr std::size_t MAX_SHORT_NAME_BYTES = 8;

std::string frameFor(const PlayerSeatView::Args& args, int vipLevel) {
    if (args.isRound) return "head_icon_frame.png";
    if (vipLevel > 0) return "playerhead_ico_player_vip" + std::to_string(std::min(vipLevel, 3)) + ".png";
    return args.isMyself ? "playerhead_ico_player_self.png" : "playerhead_ico_player.png";
}

}  // namespace

void PlayerSeatView::init() {
    sheet_ = ScopedSpriteSheet("Common/PlayerHead/PlayerHead.plist");
    Button::init();
    setVip(args_.vipLevel);
    glow_ = add(create<SeatGlow>(), RING);
    glow_->setSize(size());
    addName();
    addCountdown();
    addGiftCorner();
    chat_ = add(create<SeatChatBubble>(), CHAT);
    chat_->setSize(size());
    chat_->isRoulette = args_.isRoulette;
    winLabel_ = add(create<Label>("0", GLOBAL_FONT_NAME_IOS(), 28.F), WIN);
    winLabel_->setVisible(false);
    onTap([this] { onClickHead(); });
}

void PlayerSeatView::onClickHead() const {
    if (!args_.userId.empty()) host::ScriptProxy::showProfileView(args_.userId);
}

// Removes the gift, which is a child of the table and would otherwise stay there.
void PlayerSeatView::onCleanup() {
    deleteGift();
    Button::onCleanup();
}

void PlayerSeatView::addName() {
    if (!args_.isRound) {
        nameLabel_ = add(create<Label>(getShortName(args_.name), GLOBAL_FONT_NAME_IOS(), NAME_FONT_SIZE));
        nameLabel_->setColor(Color{242, 242, 242});
        nameLabel_->setMaxWidth(NAME_BOX_SIZE.width);
        nameLabel_->setPosition(size().width / 2, size().height * 0.9F - 3);
        return;
    }
    nameLabelBg_ = add(create<Sprite>("playerHeaderFirstNameBg.png"), FACE);
    nameLabelBg_->setPosition(size().center());
    if (args_.isRoulette && args_.isMyself) return;
    if (args_.isRoulette && args_.name.size() > MAX_ROULETTE_NAME_BYTES)
        args_.name = std::string(truncateUtf8(args_.name, MAX_ROULETTE_NAME_BYTES)) + "..";
    nameLabel_ = nameLabelBg_->add(create<Label>(args_.name, GLOBAL_FONT_NAME_IOS(), NAME_FONT_SIZE));
    nameLabel_->setMaxWidth(NAME_BOX_SIZE.width);
    nameLabel_->setPosition(nameLabelBg_->size().center());
}

void PlayerSeatView::addCountdown() {
    countdown_ = create<SeatCountdown>(SeatCountdown::Args{
        .seconds = args_.countDownTimeInterval,
        .seat = size(),
        .isRound = args_.isRound,
        .isMyself = args_.isMyself,
        .onTimeOut =
            [this] {
                if (args_.countDownHandler) args_.countDownHandler(*this);
            },
        .onStart =
            [this] {
                const auto to = [this](float part) { return act::scaleTo(0.1, part * defaultScale_); };
                if (args_.isRound) resize(act::sequence({to(1.12F), to(0.88F), to(1)}));
            }});
    add(countdown_, RING);
}

void PlayerSeatView::addGiftCorner() {
    const std::string large = args_.isRound ? "_big.png" : ".png";
    giftBg_ = add(create<Sprite>("playerhead_gift_background" + large), GIFT);
    giftBtn_ = giftBg_->add(create<Sprite>("playerhead_btn_gift" + large));
    giftBtn_->setPosition(giftBg_->size().center());
    const Size picture = giftBtn_->size();
    giftBtn_->setTouchSize({picture.width * GIFT_TOUCH_SCALE, picture.height * GIFT_TOUCH_SCALE});
    giftBtn_->onTap([this] { giftButtonTouched(); });
    giftBg_->setVisible(!args_.isInVite);
}

void PlayerSeatView::giftButtonTouched() {
    if (args_.giftTouchEventHandler) args_.giftTouchEventHandler(*this);
}

bool PlayerSeatView::IsBlackAccount() const {
    return args_.userId.empty() || host::ScriptProxy::isBlackAccount(args_.userId);
}

std::string PlayerSeatView::getShortName(const std::string& nickName) {
    if (nickName.size() < MAX_SHORT_NAME_BYTES + 2) return nickName;
    return std::string(truncateUtf8(nickName, MAX_SHORT_NAME_BYTES)) + "...";
}

void PlayerSeatView::modifyNickName(const std::string& nick) {
    if (!args_.isRound) nameLabel_->setText(getShortName(nick));
}

void PlayerSeatView::setVip(int level) {
    args_.vipLevel = level;
    const std::string frame = frameFor(args_, level);
    setPictures(frame, args_.isRound ? "" : frame);
}

void PlayerSeatView::setPlayerHead(const std::string& icon) {
    if (!headIcon_) {
        headIcon_ = add(host::WebHeadIconView::create(), FACE);
        headIcon_->setRound(args_.isRound);
        headIcon_->setCutting(!args_.isRound);
        headIcon_->setCustomSize(args_.isRound ? ROUND_FACE_SIZE : FRAMED_FACE_SIZE);
        headIcon_->setPosition(size().center() - Point{0, args_.isRound ? 0.F : 2.F});
    }
    headIcon_->imageWithUrl(TableGameUtil::handleHeadIcon(icon).url);
    if (args_.isRound) isGray_ = false;  // the new picture of a round face is not grey
    refreshHeadColor();
}

void PlayerSeatView::setGray(bool isGray) {
    if (!headIcon_) return;
    isGray_ = isGray;
    refreshHeadColor();
}

void PlayerSeatView::refreshHeadColor() {
    if (headIcon_) headIcon_->setColor(isGray_ || isGivingUp_ ? GREY : WHITE);
}

void PlayerSeatView::addRank(int rank) {
    if (!rankLabel_) {
        const auto badge = add(create<Sprite>("TexasPoker_tournament_rank.png"), FACE);
        badge->setPosition(size().center());
        rankLabel_ = badge->add(create<Label>("", TextStyle::Number));
        rankLabel_->setFontSize(30);
        rankLabel_->setPosition(badge->size().center());
    }
    rankLabel_->setText(std::to_string(rank));
    setGray(true);
    deleteGift();
    giftBg_->setVisible(false);
}

void PlayerSeatView::sayMessage(const std::string& message) {
    chat_->say(message);
}

// ---- chips -----------------------------------------------------------------------------------------------

void PlayerSeatView::addChipsLabel() {
    const Size seat = size();
    if (!args_.isRound) {
        chipsLabel_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 20.F), CHIPS);
        chipsLabel_->setColor(Color{253, 133, 0});
        chipsLabel_->setPosition(seat.width / 2, seat.height * 0.1F);
    } else if (args_.isMyself && !args_.isRoulette) {
        chipsLabel_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 28.F), OWN_CHIPS);
        chipsLabel_->setPosition(seat.width / 2, -50);
    } else {
        const std::string picture = args_.isRoulette ? "playerHeadChipBg_1.png" : "playerHeadChipBg.png";
        chipsBackground_ = add(create<Sprite>(picture), CHIPS);
        chipsBackground_->setPosition(seat.width / 2, args_.isRoulette ? 0.F : -30.F);
        const Size box = chipsBackground_->size();
        chipsLabel_ =
            chipsBackground_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), args_.isRoulette ? 40.F : 28.F));
        chipsLabel_->setPosition(box.center() + Point{10, args_.isRoulette ? 2.F : 0.F});
    }
    chipsRoll_ = host::ScrollNumberWidgetContainer::create(chipsLabel_);
}

void PlayerSeatView::setPlayerChips(Chips chips, bool isNotRefresh) {
    playerChips_ = chips;
    const bool isFirst = !chipsLabel_;
    if (isFirst) addChipsLabel();
    if (isNotRefresh) return;
    chipsRoll_->setTarget(chips, !isFirst);
}

void PlayerSeatView::refreshChips() {
    if (playerChips_) chipsRoll_->setTarget(*playerChips_, true);
}

void PlayerSeatView::showChips(bool shown) {
    if (chipsLabel_) chipsLabel_->setVisible(shown);
    if (chipsBackground_) chipsBackground_->setVisible(shown);
}

// ---- position --------------------------------------------------------------------------------------------

void PlayerSeatView::setPos(Point pos) {
    constexpr float MAX_MIDDLE_OFFSET = 60;
    constexpr float NEAR_TOP = 130;
    setPosition(pos);
    const float fromCentre = pos.x - screenSize().width / 2;
    if (newStyle_ && std::abs(fromCentre) < MAX_MIDDLE_OFFSET) {
        tableSide_ = PokerTableSide::middle;
    } else {
        tableSide_ = fromCentre < 0 ? PokerTableSide::left : PokerTableSide::right;
    }
    giftBg_->setPosition(tableSide_ == PokerTableSide::right ? size().width : 0, size().height / 2);
    chat_->place(*tableSide_, newStyle_ && pos.y > screenSize().height - NEAR_TOP);
    resetCardInfoViewPos();
    resetBetChipsViewPos();
    resetGiftPos(scaleX());
}

void PlayerSeatView::setDefaultScale(float scale) {
    defaultScale_ = scale;
    setScale(scale);
    keepChildSizes(scale);
    if (args_.isRound && args_.isRoulette) {
        constexpr float NAME_SCALE = 2.2F;
        giftBg_->setScale(1.3F);
        if (!nameLabel_) return;
        nameLabel_->setScale(NAME_SCALE);
        nameLabel_->setMaxWidth(nameLabelBg_->size().width / NAME_SCALE);
    }
}

void PlayerSeatView::resize(Ref<Action> action) {
    constexpr int RESIZE_ACTION_TAG = 1;
    stopActions(RESIZE_ACTION_TAG);
    run(std::move(action), RESIZE_ACTION_TAG);
}

void PlayerSeatView::keepChildSizes(float seatScale) {
    giftBg_->setScale(1 / seatScale);
    chat_->setSeatScale(seatScale);
}

void PlayerSeatView::addCardInfoView(const Ref<PokerCardInfoView>& view) {
    if (cardInfoView_) cardInfoView_->remove();
    cardInfoView_ = view;
    if (!view) return;
    view->setNewStyle(newStyle_);
    view->setMyself(args_.isMyself);
    view->setScale(1 / defaultScale_);
    add(view, CARDS);
    resetCardInfoViewPos();
}

void PlayerSeatView::resetCardInfoViewPos() {
    if (!cardInfoView_) return;
    const Size seat = size();
    const float half = cardInfoView_->size().width / 2;
    constexpr float OWN_HAND_GAP = 260;  // between the player's own seat and their cards
    const bool isOwnMiddle = tableSide_ == PokerTableSide::middle && args_.isMyself;
    const bool isRight = !tableSide_ || tableSide_ == PokerTableSide::right;
    const float x = isOwnMiddle ? seat.width + half + OWN_HAND_GAP
                    : isRight   ? 40 - half
                                : seat.width + half - 40;
    cardInfoView_->setPosition(x, seat.height / 2);
    cardInfoView_->setTableSide(tableSide_);
    cardInfoView_->resetGiveCardStartPos();
}

void PlayerSeatView::giveCard(const Ref<PokerCard>& card) {
    if (cardInfoView_) cardInfoView_->giveCard({.card = card});
}

void PlayerSeatView::addBetChipsView(const Ref<Node>& view) {
    if (betChipsView_) betChipsView_->remove();
    betChipsView_ = view;
    if (!view) return;
    view->setScale(1 / defaultScale_);
    add(view, CHIPS);
    resetBetChipsViewPos();
}

void PlayerSeatView::resetBetChipsViewPos() {
    if (!betChipsView_) return;
    const Size seat = size();
    const float width = betChipsView_->size().width;
    const bool isLeft = tableSide_ == PokerTableSide::left;
    if (!newStyle_) {
        betChipsView_->setPosition(isLeft ? seat.width + width / 2 : -width - 100, seat.height / 2 + 90);
    } else if (tableSide_ == PokerTableSide::middle) {
        betChipsView_->setPosition(width / 2, seat.height + 30);
    } else if (position().y < screenSize().height / 2) {
        betChipsView_->setPosition(width / 2 + (isLeft ? 90.F : -130.F), seat.height / 2 + 150);
    } else {
        betChipsView_->setPosition(width / 2 - (isLeft ? 0.F : 40.F), -80);
    }
}

// ---- gifts -----------------------------------------------------------------------------------------------

void PlayerSeatView::setGift(const Ref<host::WebGiftFlyView>& gift) {
    // Removes an earlier gift first, because the time-out only removes the one that the seat refers to.
    if (gift != gift_) deleteGift();
    gift_ = gift;
    giftBtn_->setOpacity(gift ? 0 : 255);
    if (!gift) return;
    gift->setTimeoutCallBack(guarded(this, [](PlayerSeatView& seat) { seat.deleteGift(); }));
    gift->setZ(z() + 1);
    if (args_.isMyself)
        host::SoundManager::sharedInstance().playMusicEffect("GameHall/Audios/receiveGift.mp3");
}

void PlayerSeatView::deleteGift() {
    if (!gift_) return;
    gift_->remove();
    gift_ = nullptr;
    giftBtn_->setOpacity(255);
}

void PlayerSeatView::resetGiftPos(float scale) {
    if (!gift_) return;
    gift_->stopActions();
    gift_->onFlyArrived();
    const float direction = tableSide_ == PokerTableSide::right ? 1.F : -1.F;
    gift_->setPosition(position() + Point{direction * size().width * scale / 2, 0});
}

}  // namespace slots
