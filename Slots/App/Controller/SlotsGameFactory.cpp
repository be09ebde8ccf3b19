#include "Slots/App/Controller/SlotsGameFactory.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/base/Log.h"

namespace slots::SlotsGameFactory {
namespace {

// Returns the factory of the class that a machine names, or else of the default class. Logs missing classes,
// and returns null if neither exists.
template <class Registry>
const typename Registry::Make* findClass(std::string_view name, std::string_view fallback) {
    if (!name.empty()) {
        if (const auto* make = Registry::all().find(name)) return make;
        Log::errorOnce("unknown class \"" + std::string(name) + "\"");
    }
    const auto* make = fallback.empty() ? nullptr : Registry::all().find(fallback);
    if (!make && !fallback.empty()) Log::errorOnce("unknown default class \"" + std::string(fallback) + "\"");
    return make;
}

template <class Registry>
void logMissingClass(const std::string& machineName, const std::string& name) {
    if (!name.empty() && !Registry::all().find(name))
        Log::errorOnce(machineName + ".json: \"" + name +
                       "\" is not a registered class of the required kind");
}

int typeOf(const std::string& machineName) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName);
    return machine ? machine->machineType : 0;
}

// Reads the block "Room" of any machine file, not only of the machine being played.
SlotsRoomConfig readRoomConfig(const std::string& machineName) {
    SlotsMachineConfig machine(machineName);
    machine.readConfig();
    return machine.room;
}

}  // namespace

void logMissingClasses(const SlotsMachineConfig& machine) {
    const SlotsRoomConfig& room = machine.room;
    logMissingClass<GameViews>(machine.machineName, room.view);
    logMissingClass<StartPages>(machine.machineName, room.startPage.view);
    logMissingClass<EndPages>(machine.machineName, room.endPage.view);
    logMissingClass<FeatureEffects>(machine.machineName, room.effect);
    logMissingClass<LoadingWidgets>(machine.machineName, room.loading);
    logMissingClass<PayTables>(machine.machineName, room.payTable.view);
    logMissingClass<BottomBars>(machine.machineName, room.bottomBar);
    logMissingClass<BonusChoosePages>(machine.machineName, room.bonus.choose.view);
    for (const auto& [kind, pages] : room.bonus.types) {
        logMissingClass<BonusBeginPages>(machine.machineName, pages.beginPage.view);
        logMissingClass<BonusGamePages>(machine.machineName, pages.game.view);
        logMissingClass<BonusEndPages>(machine.machineName, pages.endPage.view);
    }
}

bool hasRoom(const SlotsMachineInfo& machine) {
    return Engine::get().files().exists(SlotsMachineConfig::fileOf(machine.machineName));
}

Ref<SlotsBaseStateManager> createGameStateManager(const std::string& machineName) {
    const SlotsMachineType* type = SlotsMachineType::find(typeOf(machineName));
    return type ? type->manager() : create<SlotsBaseStateManager>();
}

Ref<SlotsBaseLoadingWidget> createLoadingWidget(const std::string& machineName) {
    const auto* make =
        findClass<LoadingWidgets>(readRoomConfig(machineName).loading, "SlotsBaseLoadingWidget");
    return make ? (*make)(machineName) : nullptr;
}

Ref<SlotsBaseGameView> createGameView() {
    const SlotsMachineType* type = SlotsMachineType::find(state().machineType());
    const auto* make = findClass<GameViews>(config().room.view, type ? type->view : "SlotsBaseGameView");
    return make ? (*make)() : nullptr;
}

std::unique_ptr<SlotsControl> createControl(SlotsBaseGameView& gameView) {
    return (*findClass<Controls>(edition().controlName(), "SlotsNormalControl"))(gameView);
}

Ref<BottomBar> createBottomBar(SlotsBaseGameView& gameView) {
    const auto* make = findClass<BottomBars>(config().room.bottomBar, "SlotsBottomBarWidget");
    return make ? (*make)(gameView) : nullptr;
}

Ref<SlotsPayTableWidget> createPayTableWidget(SlotsBaseGameView& gameView) {
    const auto* make = findClass<PayTables>(config().room.payTable.view, "SlotsPayTableWidget");
    return make ? (*make)(gameView) : nullptr;
}

const StartPages::Make* startPage() {
    return findClass<StartPages>(config().room.startPage.view, "");
}

const EndPages::Make* endPage() {
    return findClass<EndPages>(config().room.endPage.view, "SlotsFreeSpinWinWidget");
}

std::shared_ptr<SlotsBaseFeatureEffect> createFeatureEffect(SlotsBaseGameView& gameView) {
    const auto* make = findClass<FeatureEffects>(config().room.effect, "");
    return make ? (*make)(gameView) : nullptr;
}

}  // namespace slots::SlotsGameFactory
