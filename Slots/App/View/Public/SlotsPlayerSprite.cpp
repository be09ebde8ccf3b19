#include "Slots/App/View/Public/SlotsPlayerSprite.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/View/Public/SlotsGiftBox.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/OnlineUserModel.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {
constexpr float AVATAR_OFFSET = 22;  // from the seat's centre towards the middle of the screen
constexpr float GIFT_OFFSET = 23;    // from the seat's centre towards the edge of the screen
constexpr float CHIPS_WIDTH = 86;
constexpr float RAIN_HEIGHT = 70;  // avatars below this height get a smaller rain of coins
constexpr int SEAT_EFFECT_FRAMES = 15;
}  // namespace

SlotsPlayerSprite::SlotsPlayerSprite(const host::OnlineUserModel& user, OpenGifts openGifts)
    : userId_(user.getUserId()),
      icon_(user.getIcon()),
      playerId_(user.getPlayId()),
      chips_(user.getChipsNumber()),
      openGifts_(std::move(openGifts)) {}

SlotsPlayerSprite::~SlotsPlayerSprite() = default;

void SlotsPlayerSprite::init() {
    setCascadeOpacity(true);
    loadUI();
}

void SlotsPlayerSprite::loadUI() {
    buildSeat({"slots_head_round_bg.png", "Common/PlayerHead/playerHeadChipBg.png", 86});
}

void SlotsPlayerSprite::buildSeat(const SeatStyle& look) {
    addPlate(look.plate);
    addAvatar({look.avatarWidth, look.avatarWidth}, true);
    addChips(look.chipsPlate, 20, CHIPS_WIDTH);
    chipsLabel_->setColor(look.chips);
    addGiftBox();
    if (!look.isFramed) return;
    headIcon_->setZ(-1);
    seatEffect_->setScale(mainBg_->size().width / 106);
}

void SlotsPlayerSprite::addPlate(const std::string& picture) {
    mainBg_ = add(create<Sprite>(picture));
    mainBg_->setName("player");
    mainBg_->onTap([this] { host::ScriptProxy::showProfileView(userId_); });
}

void SlotsPlayerSprite::addAvatar(Size size, bool isRound) {
    headIcon_ = add(host::WebHeadIconView::create());
    headIcon_->setCustomSize(size);
    headIcon_->setRound(isRound);
    headIcon_->imageWithUrl(icon_);
    chipsFallDown_ = add(create<Sprite>());
    chipsFallDown_->setScale(std::min(1.0F, size.height / RAIN_HEIGHT));
    seatEffect_ = add(create<Sprite>());
    seatEffect_->setScale(96.0F / 106);
}

void SlotsPlayerSprite::addChips(const std::string& plate, float fontSize, float width) {
    chipsBg_ = add(plate.empty() ? create<Sprite>() : create<Sprite>(plate));
    chipsBg_->setCascadeOpacity(true);
    chipsLabel_ =
        chipsBg_->add(create<Label>(GameUtil::getFormatChips(chips_), GLOBAL_FONT_NAME_IOS(), fontSize));
    chipsLabel_->setPosition(chipsBg_->size().center());
    chipsLabel_->setMaxWidth(width);
}

void SlotsPlayerSprite::addGiftBox(float scale) {
    giftBox_ = add(create<SlotsGiftBox>([this] { openGifts_(playerId_); }, scale));
}

void SlotsPlayerSprite::resetItemsPos() {
    const bool isRight = position().x > screenSize().width / 2;
    const float inwards = isRight ? -1.0F : 1.0F;
    mainBg_->setFlipX(!isRight);
    const Point face{inwards * AVATAR_OFFSET, 3};
    arrange(face, {face.x, -mainBg_->size().height / 2 - 10}, {-inwards * GIFT_OFFSET, 0});
}

void SlotsPlayerSprite::arrange(Point face, Point chips, Point gift) {
    for (const Ref<Node>& part : {Ref<Node>(headIcon_), Ref<Node>(chipsFallDown_), Ref<Node>(seatEffect_)}) {
        part->setPosition(face);
    }
    chipsBg_->setPosition(chips);
    if (giftBox_) giftBox_->setPosition(gift);
}

// ---- updates of the player -------------------------------------------------------------------------------

void SlotsPlayerSprite::updateInfo(const UpdateUserInfoVariableMessage& info) {
    if (!info.head.empty() && info.head != icon_) {
        icon_ = info.head;
        headIcon_->imageWithUrl(icon_);
    }
    if (info.chips && *info.chips != chips_) setChips(*info.chips);
}

void SlotsPlayerSprite::setChips(Chips chips) {
    if (chips > chips_) chipsFallDown_->run(host::ScriptProxy::getChipRainAnimate());
    chips_ = chips;
    chipsLabel_->setText(GameUtil::getFormatChips(chips));
}

Ref<Action> SlotsPlayerSprite::getBigWinAnimate() const {
    return GameUtil::animateWithFile("Slots/seatEffect/Slots_seatEffect_round.plist",
                                     "Slots_bigwin_round_%d.png", SEAT_EFFECT_FRAMES);
}

void SlotsPlayerSprite::showBigWin() {
    const auto animation = getBigWinAnimate();
    if (!animation) return;
    seatEffect_->stopActions();
    seatEffect_->run(act::sequence({animation, act::call([this] { seatEffect_->setFrame(nullptr); })}));
}

}  // namespace slots
