/*
 * Turns a fixed table of games into host modules and registers them in the order of the table. The
 * entry point of the slots depends on the edition in the host's options, so it is looked up once
 * before the loop.
 */
#include "GameModules/GameModules.h"

#include "host/HostContext.h"
#include "host/app/EntryPoints.h"
#include "host/scenes/GameModuleManager.h"

namespace slots {

namespace {

struct Module {
    const char* name;
    const char* hallIcon;
    const char* imageDir;
    // Null stands for the slots entry point of the current edition.
    const char* entryFile;
    const char* releaseEntryFile;
};

// The tournament row shares its image folder, entry file and archive with QVTexas; only the name
// and the banner differ.
constexpr Module MODULES[] = {
    {"QVBlackJack", "hall_banner_blackjack.png", "Blackjack/Hall/", "Blackjack/main", "Blackjack.zip"},
    {"QVBaccarat", "hall_banner_baccarat.png", "Baccarat/Hall/", "Baccarat/main", "Baccarat.zip"},
    {"QVCraps", "Hall/HallRes/hall_banner_craps.png", "Craps/Hall/", "Craps/main", "Craps.zip"},
    {"QVRoulette", "hall_banner_roulette.png", "Roulette/Hall/", "Roulette/main", "Roulette.zip"},
    {"QVSicbo", "Hall/HallRes/hall_banner_sicbo.png", "Sicbo/Hall/", "Sicbo/main", "Sicbo.zip"},
    {"QVTexas", "hall_banner_texas.png", "Texas/Hall/", "Texas/main", "Texas.zip"},
    {"MOUDULE_TEXAS_TOURNAMENT", "Texas/Hall/hall_banner_texas_touranment.png", "Texas/Hall/", "Texas/main",
     "Texas.zip"},
    {"QVSlots", "hall_banner_slots.png", "Slots/Hall/", nullptr, "Slots.zip"},
};

}  // namespace

void registerGameModules() {
    const char* slots = host::EntryPoints::slotsEntryPoint(host::HostContext::get().options().edition);
    for (const Module& entry : MODULES) {
        const auto module = host::GameModule::create();
        module->setModuleName(entry.name);
        module->setHallIcon(entry.hallIcon);
        module->setModuleImageDir(entry.imageDir);
        // Any row with a null entry file gets the slots entry point, so a different game must name
        // its own.
        module->setEntryFile(entry.entryFile ? entry.entryFile : slots);
        module->setReleaseEntryFile(entry.releaseEntryFile);
        host::GameModuleManager::sharedInstance().registerModule(module);
    }
}

}  // namespace slots
