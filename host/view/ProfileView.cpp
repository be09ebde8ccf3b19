#include "host/view/ProfileView.h"

#include "engine/widgets/ProgressBar.h"
#include "host/Types.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"
#include "host/widget/WebHeadIconView.h"

namespace host {

using namespace engine;

namespace {

constexpr float HALF_A_ROW = 89;  // others show a row less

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

void ProfileView::update(double dt) {
    counters_->update(dt);
}

void ProfileView::showSelf() {
    const auto& player = *SessionManager::sharedManager().getPlayerInfo();
    showFace(player.getIcon());
    showVip(player.getVipLevel());
    setText("name", player.getNickname());
    counters_.emplace(*content());
    scheduleUpdate();
    setText("level", std::to_string(player.getLevel()));
    setText("levelPercent", std::to_string(static_cast<int>(player.getLevelPercent())) + "%");
    if (auto bar = content()->find<ProgressBar>("levelBar")) bar->setPercent(player.getLevelPercent());
    onTapOf("vipPanel", [this] {
        close();
        ScriptProxy::showVipView();
    });
}

// The room tells less about others: no gems, no level.
void ProfileView::showOther() {
    for (const char* own : {"gemsPanel", "levelPanel"}) {
        if (auto panel = node(own)) panel->setVisible(false);
    }
    if (auto chips = node("chipsPanel"), level = node("levelPanel"); chips && level)
        chips->setPosition(level->position());
    const auto client = GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    const auto* player = client ? client->getPlayerInfoByUserId(userId_) : nullptr;
    if (!player) return showGone();
    for (const char* row : {"vipPanel", "chipsPanel"}) {
        if (auto found = node(row)) found->setY(found->position().y - HALF_A_ROW);
    }
    showFace(player->getIcon());
    showVip(player->getVipLevel());
    setText("name", player->getNickname());
    setText("chips", withCommas(player->getChipsNumber()));
}

void ProfileView::showGone() {
    for (const char* row : {"vipPanel", "chipsPanel"}) {
        if (auto found = node(row)) found->setVisible(false);
    }
    showFace("");
    setText("name", localized("This player has left."));
    if (auto stage = node("stage")) stage->setX(content()->size().width / 2);
}

void ProfileView::showFace(const std::string& icon) {
    auto frame = node("face");
    if (!frame) return;
    auto face = frame->add(WebHeadIconView::create(), -1);
    face->setRound(true);
    face->setCustomSize({frame->size().width * 0.86f, frame->size().height * 0.86f});
    face->imageWithUrl(icon);
    face->setPosition(frame->size().center());
}

void ProfileView::showVip(int level) {
    setText("vip", vipTierName(level));
    if (auto badge = picture("vipBadge")) badge->setPicture("hall_vip_" + std::to_string(level) + ".png");
}

}  // namespace host
