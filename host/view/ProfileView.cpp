#include "host/view/ProfileView.h"

#include "host/Types.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"
#include "host/widget/PlayerCounters.h"
#include "host/widget/WebHeadIconView.h"

namespace host {

using namespace engine;

namespace {

constexpr float HALF_ROW_HEIGHT = 89;  // centres the only row in profiles of other players

}  // namespace

void ProfileView::init() {
    DialogView::init();
    const auto* self = SessionManager::sharedManager().getPlayerInfo();
    if (self && self->getUserId() == userId_) {
        showSelf();
    } else {
        showOther();
    }
}

void ProfileView::showSelf() {
    const auto& player = *SessionManager::sharedManager().getPlayerInfo();
    showAvatar(player.getIcon());
    showVip(player.getVipLevel());
    setText("name", player.getNickname());
    content()->add(create<PlayerCounters>(*content()));
    setText("level", std::to_string(player.getLevel()));
    setText("levelPercent", std::to_string(static_cast<int>(player.getLevelPercent())) + "%");
    bar("levelBar")->setPercent(player.getLevelPercent());
    onTapOf("vipPanel", [this] {
        close();
        ScriptProxy::showVipView();
    });
}

// Shows another player. The room provides neither their gems nor their level.
void ProfileView::showOther() {
    for (const char* own : {"gemsPanel", "levelPanel"}) node(own)->setVisible(false);
    node("chipsPanel")->setPosition(node("levelPanel")->position());
    const auto client = GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    const auto* player = client ? client->getPlayerInfoByUserId(userId_) : nullptr;
    if (!player) return showPlayerLeft();
    for (const char* panel : {"vipPanel", "chipsPanel"})
        node(panel)->setY(node(panel)->position().y - HALF_ROW_HEIGHT);
    showAvatar(player->getIcon());
    showVip(player->getVipLevel());
    setText("name", player->getNickname());
    setText("chips", withCommas(player->getChipsNumber()));
}

void ProfileView::showPlayerLeft() {
    for (const char* panel : {"vipPanel", "chipsPanel"}) node(panel)->setVisible(false);
    showAvatar("");
    setText("name", localized("This player has left."));
    node("stage")->setX(content()->size().width / 2);
}

void ProfileView::showAvatar(const std::string& icon) {
    const auto frame = node("face");
    auto face = frame->add(WebHeadIconView::create(), -1);
    face->setRound(true);
    face->setCustomSize({frame->size().width * 0.86f, frame->size().height * 0.86f});
    face->imageWithUrl(icon);
    face->setPosition(frame->size().center());
}

void ProfileView::showVip(int level) {
    setText("vip", vipTierName(level));
    picture("vipBadge")->setPicture("hall_vip_" + std::to_string(level) + ".png");
}

}  // namespace host
