#pragma once

#include <string>

#include "Slots/App/AppContext.h"

namespace slots {

// The theme edition: machines in worlds on a map.
class SlotsThemeApp : public AppContext {
  public:
    enum class AppChannel { Ovenna = 1, Tirzell = 2, Brasko = 3, Fennick = 4, Luvadra = 5 };
    enum class InstallReferrer { Normal = 0, Tapjoy = 1 };

    // Opens world 1.
    void run() override;

    bool createForLaunch = true;  // started without a session: the first world logs in
    bool launchGame = true;       // the first world still has its launch work to do
    bool dailyQuestRequested = false;
    InstallReferrer installReferrer = InstallReferrer::Normal;

    // The edition of this build; sent with spins and unlocks.
    const AppChannel appChannel = AppChannel::Brasko;
    const std::string currentAppName = "Brasko";

  private:
    InstallReferrer getInstallReferrer() const;
};

}  // namespace slots
