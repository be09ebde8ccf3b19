#pragma once

#include <typeinfo>

#include "Slots/App/AppContext.h"

namespace slots {

class SlotsBaseGameView;

// Throws an error that names the machine, its view and the class that was needed.
[[noreturn]] void throwWrongMachineType(const std::type_info& needed);

// Returns the state manager of the machine being played as the type that a view or page needs. Throws if the
// machine file names a view or page of another machine type.
template <class Manager>
Manager& stateAs() {
    if (auto* manager = dynamic_cast<Manager*>(&state())) return *manager;
    throwWrongMachineType(typeid(Manager));
}

// Returns the machine's view as the needed type, and throws like stateAs().
template <class View>
View& viewAs(SlotsBaseGameView& view) {
    if (auto* own = dynamic_cast<View*>(&view)) return *own;
    throwWrongMachineType(typeid(View));
}

}  // namespace slots
