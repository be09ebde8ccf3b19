#pragma once

#include <memory>

#include "Common/CurrentTournament.h"
#include "Common/NotificationCenter.h"
#include "Common/Prelude.h"

namespace slots {

class Edition;
class SlotsBaseStateManager;
class SlotsGameDataManager;
class SlotsMachineConfig;
class SlotsResourceManager;

// The state of one run of the game. SlotsApp and SlotsThemeApp implement it.
class AppContext {
  public:
    virtual ~AppContext();
    AppContext(const AppContext&) = delete;
    AppContext& operator=(const AppContext&) = delete;

    // Opens the first scene.
    virtual void run() = 0;

    NotificationCenter notificationCenter;
    const std::unique_ptr<SlotsGameDataManager> gameData;
    const std::unique_ptr<SlotsResourceManager> resources;

    // State of the machine being played; null outside a machine.
    Ref<SlotsBaseStateManager> stateManager;

    // The lobby edition, until SlotsThemeApp::run() replaces it.
    std::unique_ptr<Edition> edition;

  protected:
    AppContext();

  private:
    void receiveEnterForegroundMessage();

    Subscription foregroundSubscription_;
};

// Returns the running application.
AppContext& app();
// Whether an application is running. False before the first start.
bool hasApp();

Edition& edition();
SlotsGameDataManager& gameData();
SlotsResourceManager& resources();

// State and configuration of the machine being played. Valid only inside a machine.
SlotsBaseStateManager& state();
const SlotsMachineConfig& config();
// Returns the tournament being played, or null.
CurrentTournament* currentTournament();

// Plays a sound of the machine, or the common sound of that name if the machine has none.
void playSound(const std::string& name);
// Plays the common sound even if the machine has one of that name.
void playCommonSound(const std::string& name);
[[nodiscard]] SoundHandle loopSound(const std::string& name);
void stopSound(const std::string& name);

}  // namespace slots
