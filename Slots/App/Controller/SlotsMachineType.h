#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

class SlotsBaseStateManager;

// A kind of play that machines share, by the number that the catalogue gives it. Every type adds itself in
// the .cpp of its state manager:
//
//     const bool registered =
//         SlotsMachineType::add<SlotsLionStateManager>({.id = 4, .view = "SlotsLionGameView"});
struct SlotsMachineType {
    int id = 0;
    std::string view = {};                 // the machine screen, where the machine names none of its own
    ReelStrips stripsForShow = {};         // what the reels show before the server has sent any strips
    std::vector<int> initialSymbols = {};  // on the reels of a first visit, row by row
    bool showsInitialSymbolsOnce =
        false;  // from whoever has symbols saved: those that don't fit give way to 0
    std::function<Ref<SlotsBaseStateManager>()> manager = {};

    template <class Manager>
    static bool add(SlotsMachineType type) {
        type.manager = [] { return create<Manager>(); };
        return addType(std::move(type));
    }
    // Nothing for an unknown number: its machines cannot be played.
    static const SlotsMachineType* find(int id);

  private:
    static bool addType(SlotsMachineType type);
};

}  // namespace slots
