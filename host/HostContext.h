#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/MessageHub.h"
#include "host/HostScreens.h"
#include "host/Types.h"

namespace host {

class AdManager;
class CommandSender;
class CrashLog;
class GameModuleManager;
class GameServiceClientManager;
class HallFlyCoinEffect;
class LocalizeManager;
class LoginFlow;
class PlayerSettings;
class ResourcePackManager;
class ResourceUserDefault;
class EntryPoints;
class ServerLink;
class SessionManager;
class SlotsResourcePackManager;
class SlotsScriptEffect;
class SoundManager;
class VunglePub;
class WorkflowRedirector;

struct HostOptions {
    std::string dataFolder;       // reports and saved data; "" = nothing is written
    std::string edition;          // with themed worlds: its name; "" = machines in a lobby
    std::string language;         // a code of platform/Languages.h; "" = as saved
    bool developer = false;       // errors are shown on the screen
    bool testMenu = false;        // the developer menu opens instead of the lobby
    std::function<double()> now;  // seconds since 1970; may be a virtual clock. Empty: the system's
    std::shared_ptr<const Json> playerRecord;  // the player's record as known before the first log-in
};

// All services of the host. One lives at a time, inside an engine; a new one starts afresh. The services'
// own sharedInstance() leads here, where they keep anything.
class HostContext {
  public:
    HostContext(HostOptions options, std::unique_ptr<ServerLink> link,
                std::unique_ptr<HostScreens> screens = nullptr);
    ~HostContext();
    HostContext(const HostContext&) = delete;
    HostContext& operator=(const HostContext&) = delete;

    static HostContext& get();

    const HostOptions& options() const;
    double now() const;
    double uptime() const;  // passes evenly, whatever happens to the device's clock

    engine::MessageHub& events();
    SessionManager& session();
    PlayerSettings& settings();
    GameServiceClientManager& clients();
    CommandSender& commands();
    LoginFlow& logins();
    HostScreens& screens();
    WorkflowRedirector& redirector();
    GameModuleManager& modules();
    EntryPoints& entryPoints();
    SlotsResourcePackManager& slotsPacks();
    ResourcePackManager& packs();
    ResourceUserDefault& packVersions();
    LocalizeManager& texts();
    SoundManager& sound();
    AdManager& ads();
    VunglePub& videos();
    CrashLog& crashLog();
    HallFlyCoinEffect& coins();
    SlotsScriptEffect& scriptEffects();

    // f runs at the start of the next frame: nothing answers inside the call that asked.
    void runNextTick(std::function<void()> f);
    // Once a tick, before input and scenes: scene entry, server answers, downloads.
    void update(double dt);

  private:
    struct Services;
    std::unique_ptr<Services> services_;
};

}  // namespace host
