#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Theme/View/Bars/SlotsThemePromotion.h"
#include "engine/widgets/BitmapLabel.h"
#include "engine/widgets/ProgressBar.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"

namespace slots {
namespace {

constexpr float DESIGN_WIDTH = 1136;

}  // namespace

void KZBottomBarView::init() {
    sheet_ = ScopedSpriteSheet("SlotsTheme/SlotsThemeBottomBar.plist");
    setCascadeOpacity(true);
    panel_ = add(create<Node>());
    panel_->setCascadeOpacity(true);
    panel_->setScale(screenSize().width / DESIGN_WIDTH);
    addLayout("SlotsTheme/SlotsThemeBottomBar");
    progress_ = need<ProgressBar>(*panel_, "progress");
    level_ = need<BitmapLabel>(*panel_, "level");
    experience_ = need<Label>(*panel_, "experience");
    need(*panel_, "settings")->onTap([] { host::ScriptProxy::showSettingView(); });
    need(*panel_, "store")->onTap([] {
        host::ScriptProxy::displayStoreView(host::StoreTab::CHIPS, "GetMoreChips");
    });
    listen<GetUserLevel>(app().notificationCenter, [this](const auto&) { updatePlayerLevel(); });
    listen<host::AdViewPopupMessage>(host::events(), [](const auto&) { SlotsThemePromotion::show(); });
}

void KZBottomBarView::addLayout(const std::string& fileName) {
    const auto layout = panel_->add(GameUtil::widgetFromLayoutFile(fileName));
    host::localizeTexts(*layout);
}

void KZBottomBarView::onEnter() {
    Node::onEnter();
    host::HallFlyCoinEffect::sharedInstance().setTopBarCoinPos(coinPosition());
    updatePlayerLevel();
}

// ---- level -----------------------------------------------------------------------------------------------

void KZBottomBarView::updatePlayerLevel() {
    if (showsVipTier_) {
        refreshVip();
    } else {
        showLevel();
    }
}

void KZBottomBarView::showLevel() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (!player) return;
    level_->setText(std::to_string(player->getLevel()));
    progress_->setPercent(player->getLevelPercent());
    experience_->setText(I18N("Next level in") + " " +
                         GameUtil::formatNumberWithFormat(player->getExperienceLeft()));
}

void KZBottomBarView::refreshVip() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (!player) return;
    const std::int64_t has = player->getVipExperience();
    const std::int64_t needs = player->getVipExperienceNeeded();
    need<Sprite>(*panel_, "badge")->setPicture("themeVip.png");
    level_->setText("");
    const std::string name = host::vipTierName(player->getVipLevel());
    const bool isHighest = needs <= 0;
    progress_->setPercent(isHighest ? 100 : 100.0 * static_cast<double>(has) / static_cast<double>(needs));
    experience_->setText(isHighest ? name
                                   : name + " " + GameUtil::formatNumberWithFormat(has) + "/" +
                                         GameUtil::formatNumberWithFormat(needs));
}

// ---- places ----------------------------------------------------------------------------------------------

Ref<Label> KZBottomBarView::chipsLabel() const {
    return need<Label>(*panel_, "chips");
}

Point KZBottomBarView::coinPosition() const {
    return need(*panel_, "coin")->worldPosition();
}

Point KZBottomBarView::progressPosition() const {
    return progress_->worldPosition();
}

}  // namespace slots
