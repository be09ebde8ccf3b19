#include "Slots/App/StateAs.h"

#include <fmt/format.h>

#include <stdexcept>

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/base/ClassName.h"

namespace slots {

void throwWrongMachineType(const std::type_info& needed) {
    const SlotsBaseStateManager& manager = state();
    const auto screen = manager.gameView.lock();
    const SlotsBaseGameView* view = screen.get();
    throw std::runtime_error(fmt::format(
        "{}.json names a view or page that needs {}; the machine has {} and {}", manager.roomName(),
        className(needed), view ? className(typeid(*view)) : config().room.view, className(typeid(manager))));
}

}  // namespace slots
