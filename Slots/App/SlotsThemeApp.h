#pragma once

#include "Slots/App/AppContext.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"

namespace slots {

// The application of the editions with themed worlds, which offer the machines on a map.
class SlotsThemeApp : public AppContext {
  public:
    enum class InstallReferrer { Normal = 0, Tapjoy = 1 };

    // Opens the developer menu, the machine that the host wants joined, or world 1.
    void run() override;

    bool createForLaunch = true;  // started without a session: the first world scene logs in
    bool launchGame = true;       // no advert has been shown since the start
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
