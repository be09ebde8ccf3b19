#include "Slots/App/Theme/View/Bars/SlotsThemePromotion.h"

#include <string>

#include "engine/Engine.h"
#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr int MAX_PER_DAY = 3;

// Returns a separate key for each player, or "" while nobody is signed in.
std::string playerKey(const std::string& name) {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player ? name + player->getUserId() : "";
}

std::string dayKey() {
    return playerKey("SlotsThemeNewDaySaveTime");
}

std::string countKey() {
    return playerKey("SlotsThemeNewDayAdPopCount");
}

// Resets the count at the first call of a day.
void checkANewDay() {
    auto& store = engine::Engine::get().store();
    const std::string today = host::TimeUtility::getFormatedTimeString(host::TimeUtility::getTimeStamp());
    if (store.getText(dayKey(), "") == today) return;
    store.set(dayKey(), today);
    store.set(countKey(), 0);
}

}  // namespace

SlotsThemePromotion::SlotsThemePromotion() {
    if (dayKey().empty()) return;
    checkANewDay();
    shownToday_ = static_cast<int>(engine::Engine::get().store().getInt(countKey(), 0));
}

bool SlotsThemePromotion::show() {
    if (shownToday_ >= MAX_PER_DAY || !host::AdManager::sharedInstance().showPromotionAdNoChips())
        return false;
    ++shownToday_;
    if (!countKey().empty()) engine::Engine::get().store().set(countKey(), shownToday_);
    return true;
}

}  // namespace slots
