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

static std::string backgroundFile(const std::string& name, bool isFreeSpin) {
    return name + (isFreeSpin ? "_freespin.png" : ".png");
}

void loadPicture(const Ref<Sprite>& picture, const std::string& name, bool isFreeSpin) {
    loadPicture(picture, backgroundFile(name, isFreeSpin));
}

void prefetchBackgrounds(bool isFreeSpin) {
    Pictures& pictures = Engine::get().pictures();
    for (const char* name :
         {"Slots_bg", "Slots_bg1", "Slots_bg2", "Slots_bg2_2", "Slots_background1", "Spine/Slots_bg1"})
        pictures.prefetch(machineResource(backgroundFile(name, isFreeSpin)));
    if (!isFreeSpin) return;
    pictures.prefetch(machineResource("Slots_freespin_bg.png"));
    // Prefetches one symbol of the free spins, as all of them share an atlas page. Its name is one of these
    // two, depending on the machine.
    for (const char* symbol : {"Slots_0_f.png", "Slots_9_freespin_col1.png"}) pictures.prefetch(symbol);
}

void prefetchSkeleton(const std::string& name) {
    Engine::get().pictures().prefetch(machineResource("Spine/" + name + ".png"));
}

std::string machineTextFile(const std::string& machine) {
    return "Slots/" + machine + "/" + localizedPath() + "slot_string.txt";
}

}  // namespace slots
