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

std::string initialLanguage(const std::string& wanted) {
    return wanted.empty() ? engine::Engine::get().store().getText(LocalizeManager::SAVED_LANGUAGE, "en")
                          : wanted;
}

// Returns a listener that reports to the hall that is on screen at the time of each event.
DownloadQueue::Listener downloadListener() {
    const auto notifyHall = [](auto call) {
        auto scene = engine::Engine::get().director().runningScene();
        auto hall = std::dynamic_pointer_cast<SlotsSmallHallInScriptScene>(scene);
        if (hall) engine::protectedCall([&] { call(*hall); });
    };
    return {[notifyHall](const std::string& name) {
                notifyHall([&](auto& hall) {
                    if (hall.downloadSuccess()) hall.downloadSuccess()(name);
                });
            },
            [notifyHall](const std::string& name, const std::string& text) {
                notifyHall([&](auto& hall) {
                    if (hall.downloadError()) hall.downloadError()(name, text);
                });
            },
            [notifyHall](const std::string& name, int percent) {
                notifyHall([&](auto& hall) {
                    if (hall.downloadProgress()) hall.downloadProgress()(name, percent);
                });
            }};
}

}  // namespace

struct HostContext::Services {
    Services(HostContext& host, HostOptions o, std::unique_ptr<ServerLink> l)
        : options(std::move(o)),
          crashLog(options.dataFolder),
          link(std::move(l)),
          dispatcher(host),
          commands(*link, [this](const server::Batch& batch) { dispatcher.deliver(batch); }),
          logins(host),
          texts(initialLanguage(options.language)),
          slotsPacks(downloadListener()),
          packs(downloadListener()) {}

    HostOptions options;
    CrashLog crashLog;
    std::unique_ptr<ServerLink> link;
    std::deque<server::Batch> pendingBatches;
    engine::MessageHub events;
    std::vector<std::function<void()>> nextTickCallbacks;

    SessionManager session;
    PlayerSettings settings;
    GameServiceClientManager clients;
    MessageDispatcher dispatcher;
    CommandSender commands;
    LoginFlow logins;
    WorkflowRedirector redirector;
    GameModuleManager modules;
    EntryPoints entryPoints;
    LocalizeManager texts;
    SoundManager sound;
    ResourceUserDefault packVersions;
    SlotsResourcePackManager slotsPacks;
    ResourcePackManager packs;
    AdManager ads;
    VunglePub videos;
    HallFlyCoinEffect coins;
    SlotsScriptEffect scriptEffects;
};

HostContext::HostContext(HostOptions options, std::unique_ptr<ServerLink> link) {
    current = this;
    services_ = std::make_unique<Services>(*this, std::move(options), std::move(link));
    texts().addLocalizeFile("Hall/" + texts().getLocalizedFilePath() + "texts.txt");
    if (const auto& record = services_->options.playerRecord) session().readPlayerRecord(*record);
}

HostContext::~HostContext() {
    entryPoints().clear();  // destroys the game, which needs the services until then
    services_.reset();
    current = nullptr;
}

HostContext& HostContext::get() {
    assert(current);
    return *current;
}

double HostContext::now() const {
    if (services_ && services_->options.now) return services_->options.now();
    using namespace std::chrono;
    return duration<double>(system_clock::now().time_since_epoch()).count();
}

double HostContext::uptime() const {
    return services_ && services_->options.now ? services_->options.now() : server::systemUptime();
}

const HostOptions& HostContext::options() const {
    return services_->options;
}
engine::MessageHub& HostContext::events() {
    return services_->events;
}
SessionManager& HostContext::session() {
    return services_->session;
}
PlayerSettings& HostContext::settings() {
    return services_->settings;
}
GameServiceClientManager& HostContext::clients() {
    return services_->clients;
}
CommandSender& HostContext::commands() {
    return services_->commands;
}
LoginFlow& HostContext::logins() {
    return services_->logins;
}
WorkflowRedirector& HostContext::redirector() {
    return services_->redirector;
}
GameModuleManager& HostContext::modules() {
    return services_->modules;
}
EntryPoints& HostContext::entryPoints() {
    return services_->entryPoints;
}
SlotsResourcePackManager& HostContext::slotsPacks() {
    return services_->slotsPacks;
}
ResourcePackManager& HostContext::packs() {
    return services_->packs;
}
ResourceUserDefault& HostContext::packVersions() {
    return services_->packVersions;
}
LocalizeManager& HostContext::texts() {
    return services_->texts;
}
SoundManager& HostContext::sound() {
    return services_->sound;
}
AdManager& HostContext::ads() {
    return services_->ads;
}
VunglePub& HostContext::videos() {
    return services_->videos;
}
CrashLog& HostContext::crashLog() {
    return services_->crashLog;
}
HallFlyCoinEffect& HostContext::coins() {
    return services_->coins;
}
SlotsScriptEffect& HostContext::scriptEffects() {
    return services_->scriptEffects;
}

void HostContext::runNextTick(std::function<void()> f) {
    services_->nextTickCallbacks.push_back(std::move(f));
}

void HostContext::update(double dt) {
    for (const auto& f : std::exchange(services_->nextTickCallbacks, {})) engine::protectedCall(f);
    sound().update();

    auto scene = std::dynamic_pointer_cast<HostScene>(engine::Engine::get().director().runningScene());
    if (scene && !scene->hasEntered()) {
        scene->updateEntry();  // builds the scene; server messages stay queued until then
        return;
    }
    logins().update(dt);
    commands().update(dt);
    auto& pendingBatches = services_->pendingBatches;
    std::ranges::move(services_->link->poll(), std::back_inserter(pendingBatches));
    // Messages that arrive after a scene change was requested are for the next scene.
    while (!pendingBatches.empty() && !(scene && scene->hasLeaved)) {
        const server::Batch batch = std::move(pendingBatches.front());
        pendingBatches.pop_front();
        services_->dispatcher.deliver(batch);
    }
    slotsPacks().update(dt);
    packs().update(dt);
    if (scene) scene->updateAfterEntry(dt);
}

}  // namespace host
