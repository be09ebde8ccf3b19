#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

class SlotsBaseStateManager;

// A machine type: a way of playing that machines share. The catalogue refers to it by its number. Each type
// registers itself in the .cpp file of its state manager:
//
//     const bool registered =
//         SlotsMachineType::add<SlotsLionStateManager>({.id = 4, .view = "SlotsLionGameView"});
struct SlotsMachineType {
    int id = 0;
    std::string view = {};                 // default machine screen, for machines that name none
    ReelStrips stripsForShow = {};         // strips of the spinning reels, if the server sends none
    std::vector<int> initialSymbols = {};  // on the reels if no saved symbols fit, row by row
    // Whether symbol 0 replaces saved symbols that do not fit the machine. If false, the initial symbols are
    // shown again.
    bool showsInitialSymbolsOnce = false;
    std::function<Ref<SlotsBaseStateManager>()> manager = {};

    template <class Manager>
    static bool add(SlotsMachineType type) {
        type.manager = [] { return create<Manager>(); };
        return addType(std::move(type));
    }
    // Returns null for an unknown number. Machines with an unknown type cannot be played.
    static const SlotsMachineType* find(int id);

  private:
    static bool addType(SlotsMachineType type);
};

}  // namespace slots
