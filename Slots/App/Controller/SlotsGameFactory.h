#pragma once

#include <functional>
#include <string>

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Makes what belongs to one machine room. Which classes a room uses is written in SlotsConfig; a room
// without a row gets the defaults.
namespace SlotsGameFactory {

// False while the machine is only announced: its room is not built yet.
bool hasRoom(const SlotsMachineInfo& machine);
Ref<SlotsBaseStateManager> createGameStateManager(const std::string& machineName);
Ref<SlotsBaseGameView> createGameView(int machineType, const std::string& machineName);
// For normal play, tournaments or the theme edition.
std::unique_ptr<SlotsControl> createControl(SlotsBaseGameView& gameView);
Ref<SlotsBaseLoadingWidget> createLoadingWidget(const std::string& machineName);
Ref<SlotsPayTableWidget> createPayTableWidget(const std::string& machineName, SlotsBaseGameView& gameView);

// The maker of the room's free-spin start page, nullptr when it has none.
const StartPages::Make* startPage(const std::string& room);
const EndPages::Make* endPage(const std::string& room);
// Nothing when the room has no feature effect.
std::shared_ptr<SlotsBaseFeatureEffect> createFeatureEffect(const std::string& room,
                                                            SlotsBaseGameView& gameView);

}  // namespace SlotsGameFactory
}  // namespace slots
