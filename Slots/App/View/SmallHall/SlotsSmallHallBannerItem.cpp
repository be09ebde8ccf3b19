#include "Slots/App/View/SmallHall/SlotsSmallHallBannerItem.h"

#include <algorithm>
#include <array>

#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/SmallHall/SlotsJackpotTitle.h"
#include "engine/base/Log.h"
#include "host/platform/TimeUtility.h"
#include "host/session/HallFestivalGiftManager.h"
#include "host/widget/WebImageView.h"

namespace slots {
namespace {

enum Layer { PICTURE = 5, TAG = 10, JACKPOTS = 15, FLAGS = 20, PROGRESS = 25 };

constexpr Id FIRST_MACHINE_ID = 1;  // unlocked from the start, so it never shows a lock

// Kinds of machines that have a tag (SlotsMachineInfo::roomType).
constexpr int COMING_SOON = 0;
constexpr int NEW = 2;

constexpr Point FLAG_INSET{36, 30};  // keeps clear of neighbouring tiles
constexpr float FLAG_FONT_SIZE = 18;

// The flag of an activity, on a corner of the tile.
struct ActivityLook {
    int type;
    const char* picture;
    bool isRight;
    float textX;  // from the flag's middle
};
constexpr std::array ACTIVITIES{
    ActivityLook{1, "slots_activity_icon_free.png", true, 12},
    ActivityLook{3, "slots_activity_icon_payout.png", false, -12},
    ActivityLook{4, "slots_activity_icon_payerfree.png", false, -14},
};

const ActivityLook* lookOf(int activityType) {
    const auto look = std::ranges::find(ACTIVITIES, activityType, &ActivityLook::type);
    return look == ACTIVITIES.end() ? nullptr : &*look;
}

}  // namespace

void SlotsSmallHallBannerItem::init() {
    HallBannerItem::init();
    setSize(ICON_SIZE);
    lock_ = add(engine::create<Sprite>("slots_lock.png"), FLAGS);
    lock_->setScale(0.9f);
    lock_->setAnchor(0, 0);
    lock_->setVisible(false);
    downloading_ = add(host::SmallLoadingProgressWidget::create(ICON_SIZE), PROGRESS);
    downloading_->setVisible(false);
    addTouchArea(*downloading_);
    // Ignores repeated taps on the tile: another tap would offer to pause the download that the first one
    // started.
    downloading_->setCostly(true);
}

const SlotsMachineInfo* SlotsSmallHallBannerItem::machine() const {
    return machineId_ == 0 ? nullptr : gameData().getMachineInfoById(machineId_);
}

// ---- machine ---------------------------------------------------------------------------------------------

void SlotsSmallHallBannerItem::refreshItem(const SlotsMachineInfo& machineInfo) {
    machineId_ = machineInfo.machineId;
    setName(machineInfo.machineName);
    showPicture(machineInfo);
    showRoomTag(machineInfo.roomType);
    setActivityFlag();
    scheduleUpdate();
}

void SlotsSmallHallBannerItem::showPicture(const SlotsMachineInfo& machineInfo) {
    const std::string picture = "Slots/Hall/QVSlots_" + machineInfo.machineName + ".png";
    if (Engine::get().files().exists(picture)) {
        setIcon(picture);
        return;
    }
    Log::errorOnce("lobby picture not found: " + picture + " (add it to art/recipes/lobby/machines.xml)");
    setIcon("QVSlots_loadingimage.png");
    const auto machineIcon = add(host::WebImageView::create(), PICTURE);
    machineIcon->setCustomSize(ICON_SIZE);
    machineIcon->setKeepRatio(true);
    machineIcon->setPosition(size().center());
    machineIcon->imageWithUrl(machineInfo.iconPath + "icon.png", "QVSlots_loadingimage.png");
}

void SlotsSmallHallBannerItem::showRoomTag(int roomType) {
    const bool isChristmas = host::HallFestivalGiftManager::isChristmasActive();
    std::string picture;
    Point beyondCorner;
    if (roomType == COMING_SOON) {
        picture = "Hall/HallRes/icon_tag_0000.png";
        beyondCorner = {0, 4.5f};
    } else if (roomType == NEW) {
        picture = isChristmas ? "Hall/HallRes/icon_tag_0002_xmas.png" : "Hall/HallRes/icon_tag_0002.png";
        beyondCorner = isChristmas ? Point{28, 11} : Point{2, 4.5f};
    } else if (isChristmas) {  // tiles without another tag get snow at Christmas, except one in five
        const int snowNumber = Engine::get().random().whole(0, 4);
        if (snowNumber > 0) picture = "Slots_banner_snow" + std::to_string(snowNumber) + ".png";
        beyondCorner = {5, 0};
    }
    if (picture.empty()) return;
    const auto tag = add(engine::create<Sprite>(picture), TAG);
    tag->setAnchor(1, 1);
    tag->setPosition(Point{ICON_SIZE.width, ICON_SIZE.height} + beyondCorner);
}

void SlotsSmallHallBannerItem::refreshView() {
    downloading_->setVisible(false);
    checkUnlock();
}

void SlotsSmallHallBannerItem::checkUnlock() {
    const SlotsMachineInfo* machineInfo = machine();
    if (!machineInfo || machineInfo->machineId == FIRST_MACHINE_ID) return;
    dispatchRefreshSlotsSkinProgressMessage(0);
    if (!machineInfo->canPlay) return;
    const bool isUnlocked = gameData().isUnlocked(*machineInfo);
    const std::string season = host::HallFestivalGiftManager::isChristmasActive() ? "_xmas" : "";
    lock_->setPicture((isUnlocked ? "slots_lock_open" : "slots_lock") + season + ".png");
    lock_->setVisible(!isUnlocked || !gameData().isSkinReady(*machineInfo));
}

void SlotsSmallHallBannerItem::showProgress(int percent) {
    lock_->setVisible(false);
    downloading_->setVisible(true);
    downloading_->setProgress(percent);
    dispatchRefreshSlotsSkinProgressMessage(percent);
}

void SlotsSmallHallBannerItem::dispatchRefreshSlotsSkinProgressMessage(int percent) const {
    post(GoToRefreshSlotsItemMsg{.name = getName(), .percent = percent});
}

// ---- activity --------------------------------------------------------------------------------------------

void SlotsSmallHallBannerItem::setActivityFlag() {
    if (activityFlag_) activityFlag_->remove();
    activityFlag_ = nullptr;
    activityText_ = nullptr;
    const SlotsActivityMachine* activity = gameData().runningActivity(machineId_);
    activityEnd_ = activity ? activity->timestamp : 0;
    checkUnlock();
    const ActivityLook* look = activity ? lookOf(activity->type) : nullptr;
    if (!look) return;

    activityFlag_ = add(engine::create<Sprite>(look->picture), FLAGS);
    activityFlag_->setAnchor(0.5f, 0);
    activityFlag_->setPosition(look->isRight ? ICON_SIZE.width - FLAG_INSET.x : FLAG_INSET.x,
                               ICON_SIZE.height - FLAG_INSET.y);
    activityText_ = activityFlag_->add(engine::create<Label>("", GLOBAL_FONT_NAME_IOS(), FLAG_FONT_SIZE));
    activityText_->setPosition(activityFlag_->size().center() + Point{look->textX, -5});
    showActivityTime();
}

void SlotsSmallHallBannerItem::showActivityTime() {
    if (activityText_)
        activityText_->setText(host::TimeUtility::getHourTimeStringFromSeconds(
            activityEnd_ - host::TimeUtility::getTimeStamp()));
}

// ---- jackpots and time -----------------------------------------------------------------------------------

void SlotsSmallHallBannerItem::refreshJackpotValue(const SlotsMachineJackpot& jackpot) {
    if (!jackpots_) {
        const bool three = machine() && machine()->hasThreeJackpots();
        using Layout = SlotsJackpotTitle::Layout;
        jackpots_ = add(engine::create<SlotsJackpotTitle>(three ? Layout::Three : Layout::One), JACKPOTS);
        jackpots_->setPosition(50, ICON_SIZE.height - (three ? 60.0f : 20.0f));
        constexpr float BUDDY_LINE_X = 132;
        if (three) setBuddyLine({BUDDY_LINE_X, 78}, {BUDDY_LINE_X, 156});
    }
    jackpots_->show(jackpot);
}

void SlotsSmallHallBannerItem::update(double) {
    if (activityEnd_ == 0) return;
    showActivityTime();
    if (!gameData().runningActivity(machineId_)) setActivityFlag();
}

}  // namespace slots
