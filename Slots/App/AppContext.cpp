/*
 * Keeps a pointer to the running application and gives short access to its parts. The constructor
 * sets the pointer, and the free functions reach game data, sounds, edition and machine state
 * through it. A context must therefore exist before they are called, except for hasApp(). state()
 * and config() also need an open machine.
 */
#include "Slots/App/AppContext.h"

#include <cassert>

#include "Common/GameLog.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/LobbyEdition.h"
#include "host/HostEvents.h"
#include "host/platform/LocalizeManager.h"

namespace slots {

namespace {
AppContext* current = nullptr;
}

AppContext::AppContext()
    : gameData(std::make_unique<SlotsGameDataManager>()),
      resources(std::make_unique<SlotsResourceManager>()),
      edition(std::make_unique<LobbyEdition>()),
      foregroundSubscription_(host::events().on<host::MyAppEnterForegroundEvent>([this](const auto& event) {
          receiveEnterForegroundMessage();
          notificationCenter.post(AppStayBackgroundMessage{event.secondsInBackground});
      })) {
    // Set only after the members exist, so their constructors cannot reach this context through
    // app().
    current = this;
    host::LocalizeManager::sharedInstance().addLocalizeFile("Slots/" + localizedPath() + "slot_string.txt");
}

AppContext::~AppContext() {
    // A newer context may have taken over the pointer by now, and destroying the older one must
    // not clear it.
    if (current == this) current = nullptr;
}

void AppContext::receiveEnterForegroundMessage() {
    printAppStateMessage("SlotsApp:receiveEnterForegroundMessage");
}

AppContext& app() {
    assert(current && "no AppContext exists: run an entry point first");
    return *current;
}

bool hasApp() {
    return current != nullptr;
}

Edition& edition() {
    return *app().edition;
}

SlotsGameDataManager& gameData() {
    return *app().gameData;
}

SlotsResourceManager& resources() {
    return *app().resources;
}

SlotsBaseStateManager& state() {
    assert(app().stateManager && "no machine is open");
    return *app().stateManager;
}

const SlotsMachineConfig& config() {
    return *state().getMachineConfig();
}

CurrentTournament* currentTournament() {
    auto& manager = app().stateManager;
    // Gives null both outside a machine and in a machine without a tournament, so callers need not
    // check for an open machine first, as they must before state().
    return manager && manager->tournament ? &*manager->tournament : nullptr;
}

void playSound(const std::string& name) {
    resources().playMusicEffect(name, false);
}

void playCommonSound(const std::string& name) {
    resources().playMusicEffect(name);
}

SoundHandle loopSound(const std::string& name) {
    return resources().loopMusicEffect(name);
}

void stopSound(const std::string& name) {
    resources().stopMusicEffect(name, false);
}

}  // namespace slots
