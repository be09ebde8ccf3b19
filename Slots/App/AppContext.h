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

// Everything that lives as long as one run of the game: an entry that runs again builds it anew, so no
// part of the game layer keeps state in statics. SlotsApp and SlotsThemeApp are the two kinds.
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

    // The machine being played; nothing outside a machine.
    Ref<SlotsBaseStateManager> stateManager;

    // How the machines are offered: in the lobby, unless SlotsThemeApp finds worlds.
    std::unique_ptr<Edition> edition;

  protected:
    AppContext();

  private:
    void receiveEnterForegroundMessage();

    Subscription foregroundSubscription_;
};

// The running application.
AppContext& app();
// False before the first entry and in tests of single classes.
bool hasApp();

Edition& edition();
SlotsGameDataManager& gameData();
SlotsResourceManager& resources();

// Only inside a machine: what it knows of the play, and what its machine file says.
SlotsBaseStateManager& state();
const SlotsMachineConfig& config();
// The tournament that it belongs to; nothing in play for chips.
CurrentTournament* currentTournament();

// A sound of the machine's own, or a common one.
void playSound(const std::string& name);
void playCommonSound(const std::string& name);  // also where the machine has one of that name
[[nodiscard]] SoundHandle loopSound(const std::string& name);
void stopSound(const std::string& name);

}  // namespace slots
