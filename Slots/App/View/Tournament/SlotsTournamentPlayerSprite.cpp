#include "Slots/App/View/Tournament/SlotsTournamentPlayerSprite.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/OnlineUserModel.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr Size CARD_SIZE{96, 106};
constexpr Size AVATAR_SIZE{96, 63};
constexpr float LINE = 18;  // height of the name above the avatar and of the score below it
constexpr float FONT_SIZE = 14;
constexpr std::size_t MAX_NAME_BYTES = 9, SHORTENED_NAME_BYTES = 6;
constexpr int MAX_VIP_PLATE = 3;
constexpr int SEAT_EFFECT_FRAMES = 18;

}  // namespace

SlotsTournamentPlayerSprite::SlotsTournamentPlayerSprite(const host::OnlineUserModel& user)
    : SlotsPlayerSprite(user), name_(user.getNickname()), vipLevel_(user.getVipLevel()) {}

std::string SlotsTournamentPlayerSprite::plateName() const {
    if (vipLevel_ > 0) {
        return "Common/PlayerHead/playerhead_ico_player_vip" +
               std::to_string(std::min(vipLevel_, MAX_VIP_PLATE)) + ".png";
    }
    const auto* me = host::SessionManager::sharedManager().getPlayerInfo();
    return me && me->getUserId() == userId() ? "icon_tournament_player_my.png" : "icon_tournament_player.png";
}

void SlotsTournamentPlayerSprite::loadUI() {
    setSize(CARD_SIZE);
    setAnchor(0.5F, 0.5F);
    addPlate(plateName());
    plate()->setPosition(CARD_SIZE.center());
    plate()->setScale(CARD_SIZE.width / std::max(1.0F, plate()->size().width));
    addAvatar(AVATAR_SIZE, false);
    addChips("", FONT_SIZE, CARD_SIZE.width - 8);
    nameLabel_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), FONT_SIZE));
    nameLabel_->setPosition(CARD_SIZE.width / 2, (CARD_SIZE.height + AVATAR_SIZE.height + LINE) / 2);
    nameLabel_->setMaxWidth(CARD_SIZE.width - 8);
    updateName();
}

void SlotsTournamentPlayerSprite::resetItemsPos() {
    const bool isRight = position().x > screenSize().width / 2;
    const Point middle = CARD_SIZE.center();
    arrange(middle, {middle.x, (CARD_SIZE.height - AVATAR_SIZE.height - LINE) / 2},
            {isRight ? 0 : CARD_SIZE.width, middle.y});
}

void SlotsTournamentPlayerSprite::updateInfo(const UpdateUserInfoVariableMessage& info) {
    SlotsPlayerSprite::updateInfo(info);
    if (info.nickname.empty() || info.nickname == name_) return;
    name_ = info.nickname;
    updateName();
}

void SlotsTournamentPlayerSprite::updateName() {
    const bool isLong = name_.size() > MAX_NAME_BYTES;
    nameLabel_->setText(isLong ? host::ScriptProxy::truncationString(name_, SHORTENED_NAME_BYTES) : name_);
}

Ref<Action> SlotsTournamentPlayerSprite::getBigWinAnimate() const {
    return GameUtil::animateWithFile("Slots/seatEffect/Slots_seatEffect_rect.plist", "Slots_bigwin%d.png",
                                     SEAT_EFFECT_FRAMES);
}

}  // namespace slots
