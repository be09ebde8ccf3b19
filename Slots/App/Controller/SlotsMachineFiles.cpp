#include "Slots/App/Controller/SlotsMachineFiles.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

std::string machineLayout(const std::string& name) {
    return "Slots/" + state().roomName() + "/" + name;
}

std::string machineResource(const std::string& file) {
    return machineResource(state().roomName(), file);
}

std::string machineResource(const std::string& machine, const std::string& file) {
    return "Slots/" + machine + "/resources/" + file;
}

std::string machineTexts(const std::string& machine) {
    return "Slots/" + machine + "/" + localizedPath() + "slot_string.txt";
}

}  // namespace slots
