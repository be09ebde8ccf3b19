#include "Slots/App/View/Public/SlotsOwnPlayerView.h"

#include "Common/GlobalConfig.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

void openUserInfoView() {
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (player) host::ScriptProxy::showProfileView(player->getUserId());
}

}  // namespace

SlotsOwnPlayerView::SlotsOwnPlayerView(Ref<Node> background, std::function<void()> openGifts)
    : background_(std::move(background)) {
    background_->onTap(openUserInfoView);
    const Size size = background_->size();
    icon_ = background_->add(host::WebHeadIconView::create());
    icon_->setCustomSize({104, 104});
    icon_->setRound(true);
    icon_->setAnchor(0.5F, 0.5F);
    icon_->setPosition(size.center());
    name_ = background_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 20.0F), 2);
    name_->setPosition(size.width / 2, -10);
    initGiftButton(std::move(openGifts));
}

void SlotsOwnPlayerView::initGiftButton(std::function<void()> openGifts) {
    const Size size = background_->size();
    giftBackground_ = background_->add(create<Sprite>("Common/PlayerHead/playerhead_gift_background.png"), 5);
    giftBackground_->setPosition(size.width - 4, size.height - 16);
    const Size gift = giftBackground_->size();
    giftBackground_->setName("gift");
    giftBackground_->setTouchSize({gift.width * 1.5F, gift.height * 1.5F});
    giftBackground_->onTap(std::move(openGifts));
    giftButton_ = giftBackground_->add(create<Sprite>("Common/PlayerHead/playerhead_btn_gift.png"));
    giftButton_->setPosition(gift.center());
}

void SlotsOwnPlayerView::setIcon(const std::string& url) {
    icon_->imageWithUrl(url);
}

void SlotsOwnPlayerView::setName(const std::string& name) {
    name_->setText(host::ScriptProxy::truncationString(name, 12));
}

Point SlotsOwnPlayerView::giftPosition() const {
    return giftBackground_->toWorld(giftBackground_->size().center());
}

}  // namespace slots
