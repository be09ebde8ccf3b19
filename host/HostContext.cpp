#include "host/HostContext.h"

#include <algorithm>
#include <deque>
#include <iterator>

#include "engine/Engine.h"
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
#include "host/scenes/HostScene.h"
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

std::string initialLanguage(const std::string& wanted) {
    return wanted.empty() ? engine::Engine::get().store().getText(LocalizeManager::SAVED_LANGUAGE, "en")
                          : wanted;
}

}  // namespace

struct HostContext::Services {
    Services(HostOptions o, std::unique_ptr<ServerLink> l)
        : options(std::move(o)),
          crashLog(options.dataFolder),
          link(std::move(l)),
          commands(*link),
          texts(initialLanguage(options.language)) {}

    HostOptions options;
    CrashLog crashLog;
    std::unique_ptr<ServerLink> link;
    std::deque<server::Batch> pendingBatches;
    engine::MessageHub events;

    SessionManager session;
    PlayerSettings settings;
    GameServiceClientManager clients;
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
    // Pages of the host use these sheets, and machines show avatars.
    for (const char* sheet : {"Hall/HallRes/hall.plist", "Hall/HallRes/avatars.plist"})
        engine::Engine::get().pictures().addSheet(sheet);
    services_ = std::make_unique<Services>(std::move(options), std::move(link));
    services_->texts.addLocalizeFile("Hall/" + services_->texts.getLocalizedFilePath() + "texts.txt");
    if (const auto& record = services_->options.playerRecord) services_->session.readPlayerRecord(*record);
}

HostContext::~HostContext() {
    services_->entryPoints.clear();  // destroys the game, which needs the services until then
}

double HostContext::now() const {
    return services_->options.now ? services_->options.now() : server::systemTime();
}

double HostContext::uptime() const {
    return services_->options.now ? services_->options.now() : server::systemUptime();
}

const HostOptions& HostContext::options() const {
    return services_->options;
}
engine::MessageHub& HostContext::events() {
    return services_->events;
}

void HostContext::update(double dt) {
    services_->sound.update();

    auto scene = std::dynamic_pointer_cast<HostScene>(engine::Engine::get().director().runningScene());
    if (scene && !scene->isBuilt()) return scene->build();  // server messages stay queued until then
    services_->logins.update(dt);
    services_->commands.update(dt);
    auto& pendingBatches = services_->pendingBatches;
    std::ranges::move(services_->link->poll(), std::back_inserter(pendingBatches));
    // Messages that arrive after a scene change was requested are for the next scene.
    while (!pendingBatches.empty() && !(scene && scene->hasLeft)) {
        const server::Batch batch = std::move(pendingBatches.front());
        pendingBatches.pop_front();
        deliver(batch);
    }
    services_->slotsPacks.update(dt);
    services_->packs.update(dt);
    if (scene) scene->updateAfterEntry(dt);
}

}  // namespace host
