/*
 * Decides whether the video button is shown and can be pressed, and announces the bonus after a
 * video. The counts and the waiting time come from VunglePub, so the class keeps no state of its
 * own.
 */
#include "Slots/App/Theme/Controller/SlotsThemeVungleManager.h"

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "host/ads/VunglePub.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr double MAX_PAYMENT_FOR_VIDEOS = 19.9;

host::VunglePub& videos() {
    return host::VunglePub::sharedInstance();
}

}  // namespace

bool SlotsThemeVungleManager::getVideoVisible() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    // Without player data the button is shown. Otherwise it needs a highest payment below 19.9 and
    // at least one video left.
    return !player || (player->getMaxPayment() < MAX_PAYMENT_FOR_VIDEOS && getVideoCountLeft() > 0);
}

bool SlotsThemeVungleManager::getVideoAdState(bool isWanted) {
    return isWanted && videos().isVungleEnable() && !videos().isInInterval();
}

int SlotsThemeVungleManager::getVideoCountLeft() {
    return videos().getAdCount();
}

int SlotsThemeVungleManager::getIntervalLeft() {
    return videos().getIntervalLeft();
}

void SlotsThemeVungleManager::receiveVideoAdMessage(const host::VungleMessageInScript& event) {
    // Cancelled videos end here, so they neither give a bonus nor start the interval.
    if (event.code != VIEWED) return;
    // Only the hall's bonus is announced here, but a video viewed elsewhere starts the interval
    // too.
    if (event.bonuspos == HALL) flyVideoCoin(event.bonusnum);
    videos().setPlayTime();  // starts the interval until the next video
}

void SlotsThemeVungleManager::flyVideoCoin(Chips amount) {
    post(VideoViewedMessage{.bonus = amount, .isHourlyBonus = false});
}

}  // namespace slots
