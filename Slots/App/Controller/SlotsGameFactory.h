#pragma once

#include <functional>
#include <string>

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Makes what belongs to one machine room, of the classes that its machine file names (SlotsRoomConfig.h).
// What is made without a name is of the machine being played.
namespace SlotsGameFactory {

// One line in the log for each class that the machine file names and that does not exist.
void logMissingClasses(const SlotsMachineConfig& machine);
// False while the machine is only announced: its room is not built yet.
bool hasRoom(const SlotsMachineInfo& machine);
Ref<SlotsBaseStateManager> createGameStateManager(const std::string& machineName);
Ref<SlotsBaseLoadingWidget> createLoadingWidget(const std::string& machineName);

Ref<SlotsBaseGameView> createGameView();
// For normal play, tournaments or the theme edition.
std::unique_ptr<SlotsControl> createControl(SlotsBaseGameView& gameView);
Ref<BottomBar> createBottomBar(SlotsBaseGameView& gameView);
Ref<SlotsPayTableWidget> createPayTableWidget(SlotsBaseGameView& gameView);

// The maker of the room's free-spin start page, nullptr when it has none.
const StartPages::Make* startPage();
const EndPages::Make* endPage();
// Nothing when the room has no feature effect.
std::shared_ptr<SlotsBaseFeatureEffect> createFeatureEffect(SlotsBaseGameView& gameView);

}  // namespace SlotsGameFactory
}  // namespace slots
