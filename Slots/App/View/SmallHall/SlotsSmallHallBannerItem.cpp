#include "Slots/App/View/SmallHall/SlotsSmallHallBannerItem.h"

#include <algorithm>
#include <array>

#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/SmallHall/SlotsJackpotTitle.h"
#include "engine/base/Random.h"
#include "host/platform/TimeUtility.h"
#include "host/session/HallFestivalGiftManager.h"

namespace slots {
namespace {

enum Layer { PICTURE = 5, TAG = 10, JACKPOTS = 15, FLAGS = 20, PROGRESS = 25 };

constexpr Id FIRST_MACHINE = 1;  // open from the start: never a lock

// Kinds of machine that wear a tag (SlotsMachineInfo::roomType).
constexpr int COMING_SOON = 0;
constexpr int NEW = 2;

constexpr float FLAG_INSET = 56;  // clear of the next tile

// The flag of an activity stands on a corner of the tile.
struct ActivityLook {
    int type;
    const char* picture;
    bool isRight;
    float textX;  // from the flag's centre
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
    lock_->setPosition(lock_->size().center() + Point{6, 30});
    lock_->setVisible(false);
    downloading_ = add(host::SmallLoadingProgressWidget::create(), PROGRESS);
    downloading_->setSize(ICON_SIZE);
    downloading_->setVisible(false);
}

SlotsMachineInfo* SlotsSmallHallBannerItem::machine() const {
    return machineId_ == 0 ? nullptr : gameData().getMachineInfoById(machineId_);
}

// ---- machine ---------------------------------------------------------------------------------------------

void SlotsSmallHallBannerItem::refreshItem(const SlotsMachineInfo& machineInfo) {
    machineId_ = machineInfo.machineId;
    setName(machineInfo.machineName);
    showPicture(machineInfo);
    showRoomTag(machineInfo.roomType);
    checkUnlock();
}

void SlotsSmallHallBannerItem::showPicture(const SlotsMachineInfo& machineInfo) {
    const std::string picture = "Slots/Hall/QVSlots_" + machineInfo.machineName + ".png";
    if (Engine::get().files().exists(picture)) {
        setIcon(picture);
        return;
    }
    setIcon("QVSlots_loadingimage.png");
    if (!machineIcon_) {
        machineIcon_ = add(host::WebImageView::create(), PICTURE);
        machineIcon_->setCustomSize(ICON_SIZE);
        machineIcon_->setKeepRatio(true);
        machineIcon_->setPosition(size().center());
    }
    machineIcon_->imageWithUrl(machineInfo.iconPath + "icon.png", "QVSlots_loadingimage.png");
}

void SlotsSmallHallBannerItem::showRoomTag(int roomType) {
    if (roomTag_) roomTag_->remove();
    roomTag_ = nullptr;
    const bool isChristmas = host::HallFestivalGiftManager::isChristmasActive();
    std::string picture;
    Point beyondCorner;
    if (roomType == COMING_SOON) {
        picture = "Hall/HallRes/icon_tag_0000.png";
        beyondCorner = {0, 4.5f};
    } else if (roomType == NEW) {
        picture = isChristmas ? "Hall/HallRes/icon_tag_0002_xmas.png" : "Hall/HallRes/icon_tag_0002.png";
        beyondCorner = isChristmas ? Point{28, 11} : Point{2, 4.5f};
    } else if (isChristmas) {  // one tile in five stays without a cap of snow
        const int cap = Engine::get().random().whole(0, 4);
        if (cap > 0) picture = "Slots_banner_snow" + std::to_string(cap) + ".png";
        beyondCorner = {5, 0};
    }
    if (picture.empty()) return;
    roomTag_ = add(engine::create<Sprite>(picture), TAG);
    roomTag_->setAnchor(1, 1);
    roomTag_->setPosition(Point{ICON_SIZE.width, ICON_SIZE.height} + beyondCorner);
}

void SlotsSmallHallBannerItem::refreshView() {
    downloading_->setVisible(false);
    checkUnlock();
}

void SlotsSmallHallBannerItem::checkUnlock() {
    const SlotsMachineInfo* machineInfo = machine();
    if (!machineInfo || machineInfo->machineId == FIRST_MACHINE) return;
    reportProgress(0);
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
    reportProgress(percent);
}

void SlotsSmallHallBannerItem::reportProgress(int percent) const {
    post(GoToRefreshSlotsItemMsg{.name = getName(), .percent = percent});
}

// ---- activity --------------------------------------------------------------------------------------------

void SlotsSmallHallBannerItem::setActivityFlag(int activityType, std::int64_t timestamp) {
    if (activityFlag_) activityFlag_->remove();
    activityFlag_ = nullptr;
    activityText_ = nullptr;
    activitySeconds_ = 0;
    const ActivityLook* look = lookOf(activityType);
    if (activityType == 0) return;
    activitySeconds_ = static_cast<double>(timestamp - host::TimeUtility::getTimeStamp());
    if (!look) return;

    activityFlag_ = add(engine::create<Sprite>(look->picture), FLAGS);
    activityFlag_->setAnchor(0.5f, 0);
    activityFlag_->setPosition(look->isRight ? ICON_SIZE.width - FLAG_INSET : FLAG_INSET,
                               ICON_SIZE.height - 30);
    activityText_ = activityFlag_->add(engine::create<Label>("", TextStyle::Caption));
    activityText_->setAnchor(0.5f, 0.5f);
    activityText_->setPosition(activityFlag_->size().center() + Point{look->textX, -5});
    showActivityTime();
}

void SlotsSmallHallBannerItem::showActivityTime() {
    if (!activityText_ || activitySeconds_ <= 0) return;
    activityText_->setText(
        host::TimeUtility::getHourTimeStringFromSeconds(static_cast<std::int64_t>(activitySeconds_)));
}

// ---- jackpots and time -----------------------------------------------------------------------------------

void SlotsSmallHallBannerItem::refreshJackpotValue(const SlotsMachineJackpot& jackpot) {
    if (!jackpots_) {
        const bool three = jackpot.values.size() > 1;
        using Layout = SlotsJackpotTitle::Layout;
        jackpots_ = add(engine::create<SlotsJackpotTitle>(three ? Layout::Three : Layout::One), JACKPOTS);
        jackpots_->setPosition(50, ICON_SIZE.height - (three ? 60.0f : 20.0f));
        if (three) lock_->setX(ICON_SIZE.width - lock_->position().x);  // they reach down to its corner
    }
    jackpots_->show(jackpot);
}

void SlotsSmallHallBannerItem::tick(double dt) {
    if (activitySeconds_ > 0) {
        activitySeconds_ -= dt;
        showActivityTime();
        SlotsMachineInfo* machineInfo = machine();
        // The lock itself shows again at the next check.
        if (activitySeconds_ <= 0 && machineInfo) machineInfo->isUnlock = machineInfo->unlockFlag;
    }
    if (jackpots_) jackpots_->tick(dt);
}

}  // namespace slots
