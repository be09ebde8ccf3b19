#include "Slots/App/Theme/Controller/ThemeEdition.h"

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Theme/Model/SlotsThemeWorldConfig.h"

namespace slots {

void ThemeEdition::openHall(const SceneArgs& hall) {
    replaceScene(hall.worldScene.empty() ? getCurrentWorldSceme() : hall.worldScene, hall);
}

void ThemeEdition::leaveMachine(const std::string&) const {
    post(BacktoSlotsThemeSmallHallScene{});
}

// Every tenth level opens the next machine of a world, every fiftieth the next world.
const SlotsMachineInfo* ThemeEdition::machineOfNewLevel() const {
    const int level = getCurrentLevel();
    if (level % LEVELS_OF_MACHINE != 0) return nullptr;
    const int world = level / LEVELS_OF_WORLD + 1;
    const int index = level % LEVELS_OF_WORLD / LEVELS_OF_MACHINE + 1;
    const std::string machine = machineOfWorld(world, index);
    return machine.empty() ? nullptr : gameData().getMachineInfoByName(machine);
}

}  // namespace slots
