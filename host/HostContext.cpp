#include "host/HostContext.h"

#include <algorithm>
#include <cassert>
#include <chrono>
#include <deque>
#include <iterator>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/ErrorHandler.h"
#include "host/HostEvents.h"
#include "host/HostScreens.h"
#include "host/ads/AdManager.h"
#include "host/ads/VunglePub.h"
#include "host/app/EntryPoints.h"
#include "host/packs/ResourcePackManager.h"
#include "host/packs/ResourceUserDefault.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/platform/CrashLog.h"
#include "host/platform/LocalizeManager.h"
#include "host/platform/SoundManager.h"
#include "host/scenes/GameModuleManager.h"
#include "host/scenes/SlotsSmallHallInScriptScene.h"
#include "host/scenes/WorkflowRedirector.h"
#include "host/service/CommandSender.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/LoginFlow.h"
#include "host/service/MessageDispatcher.h"
#include "host/service/ServerLink.h"
#include "host/session/PlayerSettings.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/SlotsScriptEffect.h"
#include "server/hall/Calendar.h"

namespace host {

namespace {

HostContext* current = nullptr;

std::string startLanguage(const std::string& wanted) {
    return wanted.empty() ? engine::Engine::get().store().getText(LocalizeManager::SAVED_LANGUAGE, "en")
                          : wanted;
}

// Downloads report to the hall on screen, whichever it is by then.
DownloadQueue::Listener hallOnScreen() {
    const auto tell = [](auto call) {
        auto scene = engine::Engine::get().director().runningScene();
        auto hall = std::dynamic_pointer_cast<SlotsSmallHallInScriptScene>(scene);
        if (hall) engine::protectedCall([&] { call(*hall); });
    };
    return {[tell](const std::string& name) {
                tell([&](auto& hall) {
                    if (hall.downloadSuccess()) hall.downloadSuccess()(name);
                });
            },
            [tell](const std::string& name, const std::string& text) {
                tell([&](auto& hall) {
                    if (hall.downloadError()) hall.downloadError()(name, text);
                });
            },
            [tell](const std::string& name, int percent) {
                tell([&](auto& hall) {
                    if (hall.downloadProgress()) hall.downloadProgress()(name, percent);
                });
            }};
}

}  // namespace

struct HostContext::Parts {
    Parts(HostContext& host, HostOptions o, std::unique_ptr<ServerLink> l, std::unique_ptr<HostScreens> s)
        : options(std::move(o)),
          crashLog(options.dataFolder),
          link(std::move(l)),
          screens(s ? std::move(s) : std::make_unique<HostScreens>()),
          inbox(host),
          commands(*link, [this](const server::Batch& batch) { inbox.deliver(batch); }),
          logins(host),
          texts(startLanguage(options.language)),
          slotsPacks(hallOnScreen()),
          packs(hallOnScreen()) {}

    HostOptions options;
    CrashLog crashLog;
    std::unique_ptr<ServerLink> link;
    std::deque<server::Batch> unread;
    std::unique_ptr<HostScreens> screens;
    engine::MessageHub events;
    std::vector<std::function<void()>> nextFrame;

    SessionManager session;
    PlayerSettings settings;
    GameServiceClientManager clients;
    ServerInbox inbox;
    CommandDesk commands;
    LoginFlow logins;
    WorkflowRedirector redirector;
    GameModuleManager modules;
    ScriptEntries entries;
    LocalizeManager texts;
    SoundManager sound;
    ResourceUserDefault packVersions;
    SlotsResourcePackManager slotsPacks;
    ResourcePackManager packs;
    AdManager adverts;
    VunglePub videos;
    HallFlyCoinEffect coins;
    SlotsScriptEffect scriptEffects;
};

HostContext::HostContext(HostOptions options, std::unique_ptr<ServerLink> link,
                         std::unique_ptr<HostScreens> screens) {
    current = this;
    parts_ = std::make_unique<Parts>(*this, std::move(options), std::move(link), std::move(screens));
    texts().addLocalizeFile("Hall/" + texts().getLocalizedFilePath() + "texts.txt");
    if (const auto& record = parts_->options.playerRecord) session().readPlayerRecord(*record);
}

HostContext::~HostContext() {
    entries().clear();  // they own the game, which still uses the services while it goes
    parts_.reset();
    current = nullptr;
}

HostContext& HostContext::get() {
    assert(current);
    return *current;
}

double HostContext::now() const {
    if (parts_ && parts_->options.now) return parts_->options.now();
    using namespace std::chrono;
    return duration<double>(system_clock::now().time_since_epoch()).count();
}

double HostContext::uptime() const {
    return parts_ && parts_->options.now ? parts_->options.now() : server::systemUptime();
}

const HostOptions& HostContext::options() const {
    return parts_->options;
}
engine::MessageHub& HostContext::events() {
    return parts_->events;
}
SessionManager& HostContext::session() {
    return parts_->session;
}
PlayerSettings& HostContext::settings() {
    return parts_->settings;
}
GameServiceClientManager& HostContext::clients() {
    return parts_->clients;
}
CommandDesk& HostContext::commands() {
    return parts_->commands;
}
LoginFlow& HostContext::logins() {
    return parts_->logins;
}
HostScreens& HostContext::screens() {
    return *parts_->screens;
}
WorkflowRedirector& HostContext::redirector() {
    return parts_->redirector;
}
GameModuleManager& HostContext::modules() {
    return parts_->modules;
}
ScriptEntries& HostContext::entries() {
    return parts_->entries;
}
SlotsResourcePackManager& HostContext::slotsPacks() {
    return parts_->slotsPacks;
}
ResourcePackManager& HostContext::packs() {
    return parts_->packs;
}
ResourceUserDefault& HostContext::packVersions() {
    return parts_->packVersions;
}
LocalizeManager& HostContext::texts() {
    return parts_->texts;
}
SoundManager& HostContext::sound() {
    return parts_->sound;
}
AdManager& HostContext::adverts() {
    return parts_->adverts;
}
VunglePub& HostContext::videos() {
    return parts_->videos;
}
CrashLog& HostContext::crashLog() {
    return parts_->crashLog;
}
HallFlyCoinEffect& HostContext::coins() {
    return parts_->coins;
}
SlotsScriptEffect& HostContext::scriptEffects() {
    return parts_->scriptEffects;
}

void HostContext::nextFrame(std::function<void()> f) {
    parts_->nextFrame.push_back(std::move(f));
}

void HostContext::update(double dt) {
    for (const auto& f : std::exchange(parts_->nextFrame, {})) engine::protectedCall(f);
    sound().update();

    auto scene = std::dynamic_pointer_cast<HostScene>(engine::Engine::get().director().runningScene());
    if (scene && !scene->entered()) {
        scene->advanceEntry();  // until the scene is built, the server's answers wait
        return;
    }
    logins().update(dt);
    commands().update(dt);
    auto& unread = parts_->unread;
    std::ranges::move(parts_->link->poll(), std::back_inserter(unread));
    // What comes after a switch of scenes has been asked for is for the next one.
    while (!unread.empty() && !(scene && scene->hasLeaved)) {
        const server::Batch batch = std::move(unread.front());
        unread.pop_front();
        parts_->inbox.deliver(batch);
    }
    slotsPacks().update(dt);
    packs().update(dt);
    if (scene) scene->hostUpdate(dt);
}

}  // namespace host
