#pragma once

#include <typeinfo>

#include "Slots/App/AppContext.h"

namespace slots {

class SlotsBaseGameView;

// Throws an error that names the machine, its view and the class that a part of it needs.
[[noreturn]] void throwWrongMachineType(const std::type_info& needed);

// The state manager of the machine being played, and its view, as the types that a view or page needs. They
// throw when the machine file names a view or page of another machine type.
template <class Manager>
Manager& stateAs() {
    if (auto* manager = dynamic_cast<Manager*>(&state())) return *manager;
    throwWrongMachineType(typeid(Manager));
}

template <class View>
View& viewAs(SlotsBaseGameView& view) {
    if (auto* own = dynamic_cast<View*>(&view)) return *own;
    throwWrongMachineType(typeid(View));
}

}  // namespace slots
