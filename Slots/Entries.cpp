#include "Slots/Entries.h"

#include <functional>
#include <memory>

#include "Common/ErrorHandler.h"
#include "GameModules/GameModules.h"
#include "Slots/App/SlotsApp.h"
#include "Slots/App/SlotsThemeApp.h"
#include "engine/base/ErrorHandler.h"
#include "host/app/EntryPoints.h"

namespace slots {

namespace {

using Running = std::shared_ptr<std::unique_ptr<AppContext>>;

// Returns an entry point that destroys the previous application, including its subscriptions, and then
// creates and runs a new one.
template <class Application>
std::function<void()> entry(Running running) {
    return [running = std::move(running)] {
        installErrorHandler();
        engine::protectedCall([&] {
            running->reset();
            *running = std::make_unique<Application>();
            (*running)->run();
        });
    };
}

}  // namespace

void addEntries(host::EntryPoints& entries) {
    // Holds the running application. The entry points of the host own it.
    const auto running = std::make_shared<std::unique_ptr<AppContext>>();
    entries.add("Slots/main", entry<SlotsApp>(running));
    entries.add("Slots/slotsThemeMain", entry<SlotsThemeApp>(running));
    entries.add("GameModules/GameModules", registerGameModules);
}

}  // namespace slots
