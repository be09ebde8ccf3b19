#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/scene/Action.h"
#include "engine/scene/Node.h"
#include "host/StoreTab.h"
#include "host/session/SessionManager.h"
#include "server/hall/Prices.h"

namespace host {

using server::Video;

// The game's bridge to the host: logs, pages of the host, small helpers.
class ScriptProxy {
  public:
    static constexpr int CASINO_HALL = 2;

    // Logs and reports
    static void printLogToDesktopLogger(const std::string& text, int level, int type);
    static void printDebugInfoOnScreen(const std::string& text);  // developer mode only
    static void setPageName(engine::Node* page, const std::string& name);
    static void uploadCrashLog(const std::string& text, const std::string& key);
    static void autoSendLog();
    static void buglyReportScriptException(const std::string& message, const std::string& trace);
    static void buglyPutUserData(const std::string& key, const std::string& value);
    static void sendGAViewEvent(const std::string& page);

    // What the host knows
    static bool getScriptTest();
    static std::vector<UnlockedMachine> getUnlockMachines();
    static int getSlotsBetMultiplier();
    static bool isSlotBattleOpen();  // this host has that game

    // Pages of the host
    static void displayStoreView(StoreTab tab, const std::string& source);
    // Players whom this one has barred: there is no such list, so nobody is.
    static bool isBlackAccount(const std::string& /*userId*/) { return false; }
    static void showProfileView(const std::string& userId);
    static void showSettingView();
    static void showVipView();
    static void openStorePage();
    static void replaceScene(int scene);  // CASINO_HALL
    static void executeScriptFile(const std::string& path);

    // Rewarded videos
    static bool isVungleEnable() { return true; }
    static bool isVungleVideoAble();  // one is ready
    static void playVungleAd(Video kind, int source);
    static void showVideoAdView();            // for chips, from a hall
    static void initAdmobADview(bool shown);  // AdmobAdLoadedMessege tells when it is ready
    static void showAdmobAdview(bool shown);

    // Helpers
    // To its whole words; the first one is cut between characters if it is longer.
    static std::string truncationString(std::string_view text, std::size_t bytes);
    static engine::Ref<engine::Action> getChipRainAnimate();
};

}  // namespace host
