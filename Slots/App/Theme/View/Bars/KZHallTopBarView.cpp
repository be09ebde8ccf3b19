/*
 * Builds the hall's top bar and keeps its video button in step with the state of the video ads.
 * That state is polled in each update, while a viewed video arrives as a message and starts the
 * coin effect. The current world must be set before init(), because it decides the text and the
 * target of the VIP world button.
 */
#include "Slots/App/Theme/View/Bars/KZHallTopBarView.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeMediaTrackerManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeVungleManager.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/TimeUtility.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"

namespace slots {
namespace {

// The screen width at which loadVipButtons() leaves the right group where the layout file puts it.
constexpr float DESIGN_WIDTH = 960;

}  // namespace

void KZHallTopBarView::init() {
    sheet_ = ScopedSpriteSheet("SlotsTheme/SlotsThemeBottomBar.plist");
    setSize({screenSize().width, HEIGHT});
    layout_ = add(GameUtil::widgetFromLayoutFile("SlotsTheme/SlotsThemeHallTopBar"));
    host::localizeTexts(*layout_);
    videoAdBtn_ = need<Sprite>(*layout_, "video");
    videoLabel_ = need<Label>(*layout_, "videoTime");
    videoAdBtn_->onTap([] { host::ScriptProxy::showVideoAdView(); });
    need(*layout_, "offerWall")->onTap(SlotsThemeMediaTrackerManager::showMediaTrackerView);
    loadVipButtons();

    listen<host::VungleMessageInScript>(host::events(), SlotsThemeVungleManager::receiveVideoAdMessage);
    listen<VideoViewedMessage>(app().notificationCenter,
                               [this](const auto& video) { receiveVideoViewedMessage(video); });
    // Sets the button at once, so that it doesn't show the layout's own state until the first
    // update().
    updateVideo();
    scheduleUpdate();
}

void KZHallTopBarView::loadVipButtons() {
    const auto right = need(*layout_, "right");
    // Keeps the group's distance from the right edge. On a screen 1136 wide it moves by 1136 - 960
    // = 176 to the right, and on a narrower one than 960 it moves to the left.
    right->setX(right->position().x + screenSize().width - DESIGN_WIDTH);
    need(*right, "vipClub")->onTap([] { host::ScriptProxy::showVipView(); });
    // Read once while the bar is built. The tap handler keeps a copy, so the text and the action
    // can't disagree later.
    const bool isVipWorld = themeGame().currentWorldName() == VIP_WORLD;
    if (isVipWorld) need<Label>(*right, "vipWorldText")->setText(I18N("LOBBY"));
    need(*right, "vipWorld")->onTap([isVipWorld] {
        if (isVipWorld) {
            themeGame().openFirstWorld();
        } else {
            themePacks().downloadWorld(VIP_WORLD);
        }
    });
}

// ---- videos ----------------------------------------------------------------------------------------------

void KZHallTopBarView::update(double) {
    updateVideo();
}

// Visibility and readiness are separate. A visible button without a ready video shows the disabled
// picture, ignores taps and has the time left written on it.
void KZHallTopBarView::updateVideo() {
    videoAdBtn_->setVisible(SlotsThemeVungleManager::getVideoVisible());
    const bool isReady = SlotsThemeVungleManager::getVideoAdState(true);
    videoAdBtn_->setPicture(isReady ? "themeVideoEntrance.png" : "themeVideoEntrance_disable.png");
    videoAdBtn_->setTouchEnabled(isReady);
    videoLabel_->setVisible(!isReady);
    if (!isReady)
        videoLabel_->setText(
            host::TimeUtility::getHourTimeStringFromSeconds(SlotsThemeVungleManager::getIntervalLeft()));
}

// Lets coins fly to the bottom bar. The chips have already been added, but the bar shows them only when the
// coins arrive.
void KZHallTopBarView::receiveVideoViewedMessage(const VideoViewedMessage& video) {
    // The effect is a shared instance, so its position, kind and amount are set anew for each
    // flight, and all of them before start().
    auto& coins = host::HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition(videoAdBtn_->worldPosition());
    coins.setIsHourlyBonus(video.isHourlyBonus);
    coins.setDailyBonus(video.bonus);
    host::events().post(host::SetFakeChipNumMessage{video.bonus});
    coins.start();
}

}  // namespace slots
