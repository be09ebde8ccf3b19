#include "app/MachineFiles.h"

#include <fmt/format.h>

#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "engine/base/Log.h"
#include "server/machine/Catalogue.h"

namespace app {

void checkMachineFiles() {
    const server::Catalogue catalogue(ASSETS_FOLDER);
    for (const server::Machine& machine : catalogue.machines()) {
        if (!machine.playable) continue;  // the server has said what is wrong
        const auto readByGame = [&](const server::MachineJson& file) {
            slots::SlotsMachineConfig config(machine.name);
            config.readMachineConfig(file);
            slots::SlotsGameFactory::expectClasses(config);
        };
        const std::string file = slots::SlotsMachineConfig::fileOf(machine.name);
        for (const auto& key : server::unreadKeys(ASSETS_FOLDER "/" + file, machine, readByGame))
            engine::Log::error(fmt::format("{}: nobody reads \"{}\"", file, key));
    }
}

}  // namespace app
