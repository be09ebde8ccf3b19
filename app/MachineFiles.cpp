/*
 * Reads the file of each playable machine with the game's own reader and logs what does not fit.
 * The reader is a callback given to server::unreadKeys(), which returns the keys to report. The
 * checks of classes and room sit in the same callback, because they need the config that it has
 * just filled.
 */
#include "app/MachineFiles.h"

#include <fmt/format.h>

#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "app/GameFolders.h"
#include "app/Options.h"
#include "engine/base/Log.h"
#include "server/machine/Catalogue.h"

namespace app {

namespace {

// Logs a wrong number of jackpots on the machine's screen, and bonus games without a page.
void checkRoom(const server::Machine& machine, const slots::SlotsRoomConfig& room) {
    // Logs instead of throwing, so that the checks after a fault still run.
    const auto report = [&](const std::string& fault) {
        engine::Log::error(fmt::format("{}.json: \"Room\": {}", machine.name, fault));
    };
    if (room.jackpots.figures.size() != machine.jackpotStarts.size())
        report(fmt::format("{} jackpot \"figures\", but {} \"jackpots\" in the catalogue",
                           room.jackpots.figures.size(), machine.jackpotStarts.size()));
    for (const int kind : machine.bonusGames) {
        const auto pages = room.bonus.types.find(kind);
        // An entry for the kind is not enough: without a view it counts as having no page. The
        // pick kind is exempt below.
        const bool hasPage = pages != room.bonus.types.end() && !pages->second.game.view.empty();
        if (kind != server::BonusKind::pick && !hasPage)
            report(fmt::format("bonus game {} has no page, add \"game\" to \"bonus.types.{}\"", kind, kind));
    }
}

}  // namespace

void checkMachineFiles() {
    for (const server::Machine& machine : catalogue().machines()) {
        if (!machine.isPlayable) continue;  // announced, or invalid, which the server reports
        const auto readByGame = [&](const server::MachineJson& file) {
            slots::SlotsMachineConfig config(machine.name);
            config.readMachineConfig(file);
            slots::SlotsGameFactory::logMissingClasses(config);
            checkRoom(machine, config.room);
        };
        const std::string file = slots::SlotsMachineConfig::fileOf(machine.name);
        // The path relative to the assets folder serves twice, to find the file and to name it in
        // the log.
        for (const auto& key : server::unreadKeys(gameFolders().assets + "/" + file, machine, readByGame))
            engine::Log::error(fmt::format("{}: unknown key \"{}\"", file, key));
    }
}

}  // namespace app
