#include "host/platform/ScriptProxy.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/ads/VunglePub.h"
#include "host/app/EntryPoints.h"
#include "host/platform/ChipRain.h"
#include "host/platform/CrashLog.h"
#include "host/scenes/HostScene.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/HostCommands.h"
#include "host/view/CasinoHallScene.h"
#include "host/view/ProfileView.h"
#include "host/view/RXPromptView.h"
#include "host/view/SettingView.h"
#include "host/view/StoreView.h"
#include "host/view/VideoView.h"
#include "host/view/VipView.h"

namespace host {

namespace {

constexpr int IN_HALL = 1;  // values of VungleMessageInScript
constexpr int NOT_WATCHED = 2;

HostContext& context() {
    return HostContext::get();
}

void logInfo(const std::string& text) {
    engine::Log::write(engine::LogLevel::Info, text);
}

void showVideo(std::function<void(bool watched)> done) {
    engine::create<VideoView>(std::move(done))->show();
}

void showErrorIfRefused(bool success, const Json&) {
    if (!success) RXPromptView::show("Oops! Please try again later.");
}

}  // namespace

void ScriptProxy::printLogToDesktopLogger(const std::string& text, int level, int) {
    engine::Log::write(static_cast<engine::LogLevel>(std::clamp(level, 0, 4)), text);
}

void ScriptProxy::printDebugInfoOnScreen(const std::string& text) {
    if (context().options().developer) RXPromptView::show(text);
}

void ScriptProxy::setPageName(engine::Node* page, const std::string& name) {
    if (page) logInfo("page " + name);
}

void ScriptProxy::uploadCrashLog(const std::string& text, const std::string& key) {
    CrashLog::sharedInstance().report(key, text);
}

void ScriptProxy::autoSendLog() {
    logInfo("log upload requested");
}

void ScriptProxy::buglyReportScriptException(const std::string& message, const std::string& trace) {
    CrashLog::sharedInstance().report("exception", message + "\n" + trace);
}

void ScriptProxy::buglyPutUserData(const std::string& key, const std::string& value) {
    CrashLog::sharedInstance().putUserData(key, value);
}

void ScriptProxy::sendGAViewEvent(const std::string& page) {
    logInfo("page view " + page);
}

bool ScriptProxy::getScriptTest() {
    return context().options().opensDeveloperMenu;
}

std::vector<UnlockedMachine> ScriptProxy::getUnlockMachines() {
    return SessionManager::sharedManager().unlockedMachines();
}

int ScriptProxy::getSlotsBetMultiplier() {
    return SessionManager::sharedManager().getSlotsBetMultiplier();
}

bool ScriptProxy::isSlotBattleOpen() {
    return EntryPoints::sharedInstance().has(EntryPoints::SLOTS_BATTLE);
}

void ScriptProxy::displayStoreView(StoreTab tab, const std::string& source) {
    engine::create<StoreView>(tab, source)->show();
}

void ScriptProxy::showProfileView(const std::string& userId) {
    engine::create<ProfileView>(userId)->show();
}

void ScriptProxy::showSettingView() {
    engine::create<SettingView>()->show();
}

void ScriptProxy::showVipView() {
    engine::create<VipView>()->show();
}

void ScriptProxy::openStorePage() {
    logInfo("app store page requested");
}

void ScriptProxy::replaceScene(int scene) {
    if (scene != CASINO_HALL) return;
    engine::Director& director = engine::Engine::get().director();
    auto leaving = std::dynamic_pointer_cast<HostScene>(director.runningScene());
    if (leaving && leaving->hasLeft) return;
    const auto hall = engine::create<CasinoHallScene>();
    if (leaving) leaving->hasLeft = true;
    GameServiceClientManager::sharedInstance().setCurrentServiceClientName("");
    director.replaceScene(hall);
}

void ScriptProxy::executeScriptFile(const std::string& path) {
    if (EntryPoints::sharedInstance().has(path)) {
        EntryPoints::sharedInstance().runLater(path);
    } else {
        RXPromptView::show("This game is not available.");
    }
}

bool ScriptProxy::isVungleVideoAble() {
    return !VunglePub::sharedInstance().isInInterval();
}

void ScriptProxy::playVungleAd(Video kind, int) {
    showVideo([kind](bool watched) {
        if (!watched) return;
        VunglePub::sharedInstance().setPlayTime();
        // Starts the time in which experience counts double, so that the game shows it without waiting for
        // the server's response.
        if (kind == Video::DoubleExperience)
            SessionManager::sharedManager().setSlotsDoubleExpTimestamp(server::DOUBLE_EXPERIENCE_SECONDS);
        UserCommand::request("videowatched", {{"kind", kind}}, showErrorIfRefused);
    });
}

// The server answers a watched video with VungleMessageInScript.
void ScriptProxy::showVideoAdView() {
    showVideo([](bool watched) {
        if (watched) {
            UserCommand::request("videowatched", {{"kind", Video::HallChips}}, showErrorIfRefused);
        } else {
            engine::Engine::get().director().defer([] {
                events().post(VungleMessageInScript{NOT_WATCHED, IN_HALL, 0, 0});
            });
        }
    });
}

void ScriptProxy::initAdmobADview(bool) {
    engine::Engine::get().director().defer([] { events().post(AdmobAdLoadedMessage{}); });
}

void ScriptProxy::showAdmobAdview(bool) {
    logInfo("banner advert requested");
}

std::string ScriptProxy::truncationString(std::string_view text, std::size_t bytes) {
    const std::string_view cut = engine::truncateUtf8(text, bytes);
    const bool isWhole = cut.size() == text.size() || text[cut.size()] == ' ';
    return std::string(isWhole ? cut : cut.substr(0, cut.rfind(' ')));
}

engine::Ref<engine::Action> ScriptProxy::getChipRainAnimate() {
    return std::make_shared<ChipRain>();
}

}  // namespace host
