#include "host/app/Application.h"

#include "engine/Engine.h"
#include "host/HostEvents.h"
#include "host/scenes/WorkflowRedirector.h"
#include "host/service/ServerLink.h"
#include "host/session/HallFestivalGiftManager.h"
#include "host/view/RXConfirmView.h"

namespace host {

namespace {

constexpr double HEADLESS_START = 1'750'000'000;  // every headless run starts on the same day

class GameServerLink : public ServerLink {
  public:
    explicit GameServerLink(server::GameServer& server) : server_(server) {}
    void send(server::Command command) override { server_.send(std::move(command)); }
    std::vector<server::Batch> poll() override { return server_.poll(); }

  private:
    server::GameServer& server_;
};

// Returns a clock that follows the ticks of a headless run, or null for the system clock.
std::function<double()> createClock(bool headless) {
    if (!headless) return nullptr;
    return [] { return HEADLESS_START + engine::Engine::get().director().time(); };
}

std::string pathIn(const std::string& folder, const char* file) {
    return folder.empty() ? "" : folder + "/" + file;
}

}  // namespace

Application::Application(ApplicationOptions options) : options_(std::move(options)) {
    HostOptions& hostOptions = options_.host;
    hostOptions.now = createClock(options_.headless);

    server::Options serverOptions;
    serverOptions.dataFile = pathIn(hostOptions.dataFolder, "server.json");
    serverOptions.assetsRoot = options_.assetsFolder;
    serverOptions.seed = options_.seed;
    serverOptions.now = hostOptions.now;
    serverOptions.developer = hostOptions.developer;
    serverOptions.isFestivalActive = HallFestivalGiftManager::isFestivalActive;
    server_ = std::make_unique<server::GameServer>(serverOptions);

    hostOptions.playerRecord = std::make_shared<Json>(server_->playerRecordFor(hostOptions.edition));
    host_ = std::make_unique<HostContext>(hostOptions, std::make_unique<GameServerLink>(*server_));
    if (options_.addEntryPoints) options_.addEntryPoints(EntryPoints::sharedInstance());

    saveFailureListener_ = host_->events().on<GameNotSavedMessage>([](const auto&) {
        const char* text = "Your game could not be saved.\nIs the disk full?";
        RXConfirmView::create("Oops!", text, RXConfirmView::UNHAPPY)->show("OK");
    });

    engine::Engine& engine = engine::Engine::get();
    lastTickAt_ = host_->now();
    engine.director().setTickStartHandler([this](double dt) {
        const double now = host_->now();
        suspendedSeconds_ = std::max(0.0, now - std::exchange(lastTickAt_, now) - dt);
        host_->update(dt);
    });
    engine.setForegroundHandler([this] { events().post(MyAppEnterForegroundEvent{suspendedSeconds_}); });
}

Application::~Application() {
    engine::Engine& engine = engine::Engine::get();
    engine.director().endScenes();  // first, as scenes use the host until they are destroyed
    engine.director().setTickStartHandler(nullptr);
    engine.setForegroundHandler(nullptr);
}

void Application::start() {
    if (!options_.room.empty())
        WorkflowRedirector::sharedInstance().setJoinRoomDict({{"machine", options_.room}});
    EntryPoints::sharedInstance().run("GameModules/GameModules");
    EntryPoints::sharedInstance().run(EntryPoints::slotsEntryPoint(options_.host.edition));
}

}  // namespace host
