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

// Functions of the host that the game layer calls: logs, pages of the host and helpers.
class ScriptProxy {
  public:
    static constexpr int CASINO_HALL = 2;

    // ---- logs and reports ----
    static void printLogToDesktopLogger(const std::string& text, int level, int type);
    static void printDebugInfoOnScreen(const std::string& text);  // developer mode only
    static void setPageName(engine::Node* page, const std::string& name);
    static void uploadCrashLog(const std::string& text, const std::string& key);
    static void autoSendLog();
    static void buglyReportScriptException(const std::string& message, const std::string& trace);
    static void buglyPutUserData(const std::string& key, const std::string& value);
    static void sendGAViewEvent(const std::string& page);

    // ---- state of the host ----
    static bool getScriptTest();
    static std::vector<UnlockedMachine> getUnlockMachines();
    static int getSlotsBetMultiplier();
    static bool isSlotBattleOpen();  // whether EntryPoints::SLOTS_BATTLE exists

    // ---- pages of the host ----
    static void displayStoreView(StoreTab tab, const std::string& source);
    // Whether the player has blocked another player. The host has no block list.
    static bool isBlackAccount(const std::string& /*userId*/) { return false; }
    static void showProfileView(const std::string& userId);
    static void showSettingView();
    static void showVipView();
    static void openStorePage();
    static void replaceScene(int scene);  // only CASINO_HALL has an effect
    static void executeScriptFile(const std::string& path);

    // ---- rewarded videos ----
    static bool isVungleEnable() { return true; }
    static bool isVungleVideoAble();  // whether a video is ready
    static void playVungleAd(Video kind, int source);
    static void showVideoAdView();            // in a hall, rewarded with chips
    static void initAdmobADview(bool shown);  // AdmobAdLoadedMessage is posted when it is ready
    static void showAdmobAdview(bool shown);

    // ---- helpers ----
    // Shortens a text to whole words that fit into `bytes`. A first word that is too long is cut between
    // characters.
    static std::string truncationString(std::string_view text, std::size_t bytes);
    static engine::Ref<engine::Action> getChipRainAnimate();
};

}  // namespace host
