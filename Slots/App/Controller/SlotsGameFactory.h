#pragma once

#include <functional>
#include <string>

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Creates the screen, pages and effects of a machine from the classes that its machine file names
// (SlotsRoomConfig.h). Functions without a machine name use the machine being played.
namespace SlotsGameFactory {

// Logs each class that the machine file names but that does not exist.
void logMissingClasses(const SlotsMachineConfig& machine);
// Whether the machine has a machine file.
bool hasRoom(const SlotsMachineInfo& machine);
Ref<SlotsBaseStateManager> createGameStateManager(const std::string& machineName);
Ref<SlotsBaseLoadingWidget> createLoadingWidget(const std::string& machineName);

Ref<SlotsBaseGameView> createGameView();
// Creates the `SlotsControl` for normal play, tournaments or themed worlds.
std::unique_ptr<SlotsControl> createControl(SlotsBaseGameView& gameView);
Ref<BottomBar> createBottomBar(SlotsBaseGameView& gameView);
Ref<SlotsPayTableWidget> createPayTableWidget(SlotsBaseGameView& gameView);

// Returns the factory of the machine's page that starts free spins, or null if it has none.
const StartPages::Make* startPage();
// Returns the factory of the machine's page that ends free spins, or of the default page.
const EndPages::Make* endPage();
// Creates the visual effect of the machine's free spins. Returns null if the machine has none.
std::shared_ptr<SlotsBaseFeatureEffect> createFeatureEffect(SlotsBaseGameView& gameView);

}  // namespace SlotsGameFactory
}  // namespace slots
