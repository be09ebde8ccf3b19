#pragma once

#include "Slots/App/AppContext.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"

namespace slots {

// The application of the editions with themed worlds.
class SlotsThemeApp : public AppContext {
  public:
    enum class InstallReferrer { Normal = 0, Tapjoy = 1 };

    // Opens the developer menu, the machine that the host wants joined, or world 1.
    void run() override;

    bool createForLaunch = true;  // no session at the start: the world scene first logs in to the lobby zone
    bool launchGame = true;       // the advert of KZHallScene has not been shown yet
    bool dailyQuestRequested = false;
    InstallReferrer installReferrer = InstallReferrer::Normal;
    bool isSentByOfferWall() const { return installReferrer == InstallReferrer::Tapjoy; }

    SlotsThemeResourceManager slotsThemeResourceManager;

  private:
    InstallReferrer getInstallReferrer() const;
};

// Returns the running application. Valid only in an edition with themed worlds.
SlotsThemeApp& themeApp();

}  // namespace slots
