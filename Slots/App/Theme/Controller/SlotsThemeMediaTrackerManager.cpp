#include "Slots/App/Theme/Controller/SlotsThemeMediaTrackerManager.h"

#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "host/ads/MediaTrackerManager.h"
#include "host/session/SessionManager.h"

namespace slots {

// Opens the offer wall for the running edition, which is a separate application there.
void SlotsThemeMediaTrackerManager::showMediaTrackerView() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (player)
        host::MediaTrackerManager::showMediaTrackerView(player->getUserId(), themeGame().gameConfig.channel,
                                                        {100, 100, 100, 100});
}

}  // namespace slots
