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

void loadPicture(const Ref<Sprite>& picture, const std::string& file) {
    const std::string path = machineResource(file);
    if (picture && Engine::get().files().exists(path)) picture->setPicture(path);
}

void loadPicture(const Ref<Sprite>& picture, const std::string& name, bool isFreeSpin) {
    loadPicture(picture, name + (isFreeSpin ? "_freespin.png" : ".png"));
}

std::string machineTexts(const std::string& machine) {
    return "Slots/" + machine + "/" + localizedPath() + "slot_string.txt";
}

}  // namespace slots
