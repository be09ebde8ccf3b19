/*
 * Turns the options of the command line into those of the engine and the host, and builds both
 * around one data folder. The folder comes first, since the log, the engine's store and the host
 * take its path. The constructor also starts the application, so play() only has to advance the
 * time.
 */
#include "app/Game.h"

#include <cmath>
#include <random>

#include "Common/GameLog.h"
#include "Slots/Entries.h"
#include "app/GameFolders.h"
#include "app/MachineFiles.h"
#include "engine/base/Log.h"

namespace app {
namespace {
// Returns a fixed seed for headless runs, so that they are repeatable.
std::uint64_t seedFor(const Options& options) {
    if (options.seed) return *options.seed;
    if (options.headless) return 1;
    std::random_device device;  // gives 32 bits
    // Two draws fill the upper and the lower half. The cast must come before the shift, as a
    // 32-bit value cannot be shifted by 32.
    return static_cast<std::uint64_t>(device()) << 32 | device();
}

// Returns no folder by default for headless runs and the developer menu, so that they don't change the
// player's saved game.
std::string dataFolderFor(const Options& options) {
    return options.dataFolder.value_or(options.headless || options.opensDeveloperMenu ? ""
                                                                                      : userDataFolder());
}

engine::EngineOptions engineOptions(const Options& options, const std::string& dataFolder) {
    engine::EngineOptions wanted;
    wanted.window = options.window;
    wanted.headless = options.headless;
    wanted.realTime = options.realTime;
    wanted.hertz = options.hertz;
    wanted.pageDelayTicks = options.pageDelayTicks;
    wanted.hasRenderer = options.hasRenderer;
    if (!options.overlayFolder.empty()) wanted.searchRoots.push_back(options.overlayFolder);
    wanted.searchRoots.push_back(gameFolders().assets);
    if (!options.withoutRendered) wanted.searchRoots.push_back(gameFolders().rendered);
    if (!dataFolder.empty()) wanted.storeFile = dataFolder + "/store.json";
    wanted.seed = seedFor(options);
    return wanted;
}

host::ApplicationOptions applicationOptions(const Options& options, const std::string& dataFolder,
                                            bool developer) {
    host::ApplicationOptions wanted;
    wanted.host.dataFolder = dataFolder;
    wanted.host.edition = options.edition;
    wanted.host.language = options.language;
    // With --locks the host is not told of developer mode, though the constructor still checks the
    // machine files.
    wanted.host.developer = developer && !options.hasLocks;
    wanted.host.opensDeveloperMenu = options.opensDeveloperMenu;
    wanted.room = options.room;
    wanted.assetsFolder = gameFolders().assets;
    // Engine and host share a seed only if it is fixed: --seed 7 gives both 7, but a windowed run
    // without it draws twice.
    wanted.seed = seedFor(options);
    wanted.headless = options.headless;
    wanted.addEntryPoints = slots::addEntries;
    return wanted;
}
}  // namespace

// Members are built in the order of the header, so folder_ must stay declared before those that
// read its path.
Game::Game(const Options& options, bool developer)
    : headless_(options.headless && !options.realTime),
      folder_(dataFolderFor(options)),
      log_(folder_.path()),
      engine_(engineOptions(options, folder_.path())),
      application_(applicationOptions(options, folder_.path(), developer)) {
    engine::Log::excludeFromCount(slots::SPIN_ERROR);
    if (developer) checkMachineFiles();
    application_.start();
}

void Game::play(double seconds) {
    if (headless_) {
        // Rounds up to whole ticks. The small subtraction absorbs the error of the division:
        // 3.0000000001 ticks stay 3 steps instead of 4.
        engine_.step(static_cast<int>(std::ceil(seconds / engine::Director::TICK - 1e-6)));
    } else {
        engine_.runLoop(seconds);
    }
}

}  // namespace app
