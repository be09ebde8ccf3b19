#include "Slots/App/View/Public/SlotsOwnPlayerView.h"

#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Public/SlotsGiftBox.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

const host::PlayerInfo* me() {
    return host::SessionManager::sharedManager().getPlayerInfo();
}

void openUserInfoView() {
    if (me()) host::ScriptProxy::showProfileView(me()->getUserId());
}

}  // namespace

SlotsOwnPlayerView::SlotsOwnPlayerView(Node& frame, Size face, bool isRound)
    : frame_(frame), icon_(host::WebHeadIconView::create()) {
    icon_->setCustomSize(face);
    icon_->setRound(isRound);
}

void SlotsOwnPlayerView::init() {
    setPosition(frame_.size().center());
    add(icon_);
    frame_.onTap(openUserInfoView);
    listen<UpdateUserInfoVariableMessage>(app().notificationCenter, [this](const auto& user) {
        if (!me() || me()->getUserId() != user.userId) return;
        setMyHeadIcon(user.head);
        setMyName(user.nickname);
    });
}

void SlotsOwnPlayerView::onEnter() {
    Node::onEnter();
    updateMyPlayerInfo();
}

void SlotsOwnPlayerView::initGiftButton(std::function<void()> openShop) {
    const Point corner = frame_.size().center();
    name_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 20.0F), 2);
    name_->setPosition(0, -corner.y - 10);
    giftBox_ = add(create<SlotsGiftBox>(std::move(openShop)), 5);
    giftBox_->setPosition(corner - Point{4, 16});
}

void SlotsOwnPlayerView::updateMyPlayerInfo() {
    if (!me()) return;
    setMyHeadIcon(me()->getIcon());
    setMyName(me()->getNickname());
}

void SlotsOwnPlayerView::setMyHeadIcon(const std::string& url) {
    icon_->imageWithUrl(url);
}

void SlotsOwnPlayerView::setMyName(const std::string& name) {
    if (name_) name_->setText(host::ScriptProxy::truncationString(name, 12));
}

}  // namespace slots
