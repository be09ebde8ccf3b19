#include "Slots/App/Controller/SlotsGameFactory.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/base/Log.h"

namespace slots::SlotsGameFactory {
namespace {

// The class that a table names, else the default one; nothing (and an error) when neither exists.
template <class Registry>
const typename Registry::Make* findClass(std::string_view name, std::string_view fallback) {
    if (!name.empty()) {
        if (const auto* make = Registry::all().find(name)) return make;
        Log::errorOnce("no class \"" + std::string(name) + "\"");
    }
    const auto* make = fallback.empty() ? nullptr : Registry::all().find(fallback);
    if (!make && !fallback.empty()) Log::errorOnce("no class \"" + std::string(fallback) + "\"");
    return make;
}

std::string_view viewOf(int machineType, const std::string& machineName) {
    const SlotsMachineTypeRow* type = findMachineType(machineType);
    if (!type) return {};
    const auto skin = type->skinView.find(machineName);
    return skin == type->skinView.end() ? type->view : skin->second;
}

}  // namespace

bool hasRoom(const SlotsMachineInfo& machine) {
    return GameViews::all().find(viewOf(machine.machineType, machine.machineName)) != nullptr;
}

Ref<SlotsBaseStateManager> createGameStateManager(const std::string& machineName) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName);
    const SlotsMachineTypeRow* type = machine ? findMachineType(machine->machineType) : nullptr;
    const auto* make = findClass<StateManagers>(type ? type->manager : "", "SlotsBaseStateManager");
    return make ? (*make)() : nullptr;
}

Ref<SlotsBaseGameView> createGameView(int machineType, const std::string& machineName) {
    const auto* make = findClass<GameViews>(viewOf(machineType, machineName), "SlotsBaseGameView");
    return make ? (*make)() : nullptr;
}

std::unique_ptr<SlotsControl> createControl(SlotsBaseGameView& gameView) {
    return (*findClass<Controls>(edition().controlName(), "SlotsNormalControl"))(gameView);
}

Ref<SlotsBaseLoadingWidget> createLoadingWidget(const std::string& machineName) {
    const auto* make = findClass<LoadingWidgets>(pagesOfRoom(machineName).loading, "SlotsBaseLoadingWidget");
    return make ? (*make)(machineName) : nullptr;
}

Ref<SlotsPayTableWidget> createPayTableWidget(const std::string& machineName, SlotsBaseGameView& gameView) {
    const auto* make = findClass<PayTables>(pagesOfRoom(machineName).payTable, "SlotsPayTableWidget");
    return make ? (*make)(gameView) : nullptr;
}

const StartPages::Make* startPage(const std::string& room) {
    return findClass<StartPages>(pagesOfRoom(room).startPage, "");
}

const EndPages::Make* endPage(const std::string& room) {
    return findClass<EndPages>(pagesOfRoom(room).endPage, "SlotsFreeSpinWinWidget");
}

std::shared_ptr<SlotsBaseFeatureEffect> createFeatureEffect(const std::string& room,
                                                            SlotsBaseGameView& gameView) {
    const auto* make = findClass<FeatureEffects>(pagesOfRoom(room).effect, "");
    return make ? (*make)(gameView) : nullptr;
}

}  // namespace slots::SlotsGameFactory
