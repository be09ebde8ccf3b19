#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/View/TallSymbols/SlotsTallSymbolStateManager.h"

namespace slots {
namespace {

// Machine type with tall symbols and no other feature.
class SlotsVampireStateManager : public SlotsTallSymbolStateManager {};

const bool registered = SlotsMachineType::add<SlotsVampireStateManager>(
    {.id = 5,
     .view = "SlotsVampireGameView",
     .initialSymbols = {12, 1, 4, 9, 3, 0, 6, 11, 10, 2, 5, 7, 0, 0, 8},
     .showsInitialSymbolsOnce = true});

}  // namespace
}  // namespace slots
