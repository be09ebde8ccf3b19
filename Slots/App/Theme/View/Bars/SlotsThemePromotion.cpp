/*
 * Limits how often a player sees a promotion ad, using a day and a count in the key-value store.
 * show() first resets the count if the day has changed, then checks it, and raises it only after
 * the ad was shown. Both keys contain the user ID, so players on the same device are counted
 * separately.
 */
#include "Slots/App/Theme/View/Bars/SlotsThemePromotion.h"

#include <string>

#include "engine/Engine.h"
#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

engine::KeyValueStore& store() {
    return engine::Engine::get().store();
}

// Resets the player's count at the first call of a day.
void checkANewDay(const std::string& userId, const std::string& countKey) {
    const std::string dayKey = "SlotsThemeNewDaySaveTime" + userId;
    const std::string today = host::TimeUtility::getFormattedTimeString(host::TimeUtility::getTimeStamp());
    if (store().getText(dayKey, "") == today) return;
    store().set(dayKey, today);
    store().set(countKey, 0);
}

}  // namespace

bool SlotsThemePromotion::show() {
    constexpr int MAX_PER_DAY = 3;
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (!player) return false;
    const std::string countKey = "SlotsThemeNewDayAdPopCount" + player->getUserId();
    checkANewDay(player->getUserId(), countKey);
    const auto shownToday = store().getInt(countKey);
    // The limit is checked first because the second call already shows the ad. Counts of 0, 1 and
    // 2 let it through, 3 doesn't.
    if (shownToday >= MAX_PER_DAY || !host::AdManager::sharedInstance().showPromotionAdNoChips())
        return false;
    store().set(countKey, shownToday + 1);
    return true;
}

}  // namespace slots
